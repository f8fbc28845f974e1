Pod::Spec.new do |s|
  s.name = 'WebsiteData'
  s.version = '1.0.0'
  s.summary = 'Deletes the data that web pages have stored'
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
