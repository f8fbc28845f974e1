Pod::Spec.new do |s|
  s.name = 'Launch'
  s.version = '1.0.0'
  s.summary = 'What happens before the application itself runs'
  s.author = 'Pellio'
  s.homepage = 'https://pellio.example'
  s.license = 'Proprietary'
  s.source = { git: '' }
  s.platforms = { ios: '16.4' }
  s.swift_version = '5.9'
  s.static_framework = true
  s.dependency 'ExpoModulesCore'
  s.source_files = '**/*.swift'
end
