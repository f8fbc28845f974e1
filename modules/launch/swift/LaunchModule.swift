import ExpoModulesCore

/// The link of the entry that has opened the application, until somebody asks for it. Later ones come as events.
private var launchLink: String?
private var isAsked = false

public class LaunchModule: Module {
  public func definition() -> ModuleDefinition {
    Name("Launch")

    // On the main queue it comes after whatever the phone tells at the start.
    AsyncFunction("takeLink") { () -> String? in
      defer {
        launchLink = nil
        isAsked = true
      }
      return launchLink
    }
    .runOnQueue(.main)
  }
}

public class LaunchAppDelegate: ExpoAppDelegateSubscriber {
  /// What hides the open page while the application is in the background.
  private var covers: [UIView] = []

  public func subscriberDidRegister() {
    // What a server answers about a patient would lie open on the phone, and outlast their session.
    URLCache.shared.removeAllCachedResponses()
    URLCache.shared.memoryCapacity = 0
    URLCache.shared.diskCapacity = 0
    // An iPhone in Arabic would turn the first run of an application that is still in English.
    UserDefaults.standard.register(defaults: ["RCTI18nUtil_allowRTL": false])
  }

  /// The phone tells of the entry while the application is being loaded, when nothing in it can listen yet.
  public func application(
    _ application: UIApplication,
    performActionFor shortcutItem: UIApplicationShortcutItem,
    completionHandler: @escaping (Bool) -> Void
  ) {
    if !isAsked { launchLink = shortcutItem.userInfo?["link"] as? String }
    completionHandler(true)
  }

  /// Now the phone takes the picture for its list of recent applications, and somebody's health would be in it. Questions
  /// have windows of their own. Earlier, when the phone lays a question over the application, the cover would flash.
  public func applicationDidEnterBackground(_ application: UIApplication) {
    uncover()
    let windows = application.connectedScenes.compactMap { $0 as? UIWindowScene }.flatMap { $0.windows }
    covers = windows.map { window in
      let cover = UIView(frame: window.bounds)
      cover.autoresizingMask = [.flexibleWidth, .flexibleHeight]
      cover.backgroundColor = .white
      window.addSubview(cover)
      return cover
    }
  }

  public func applicationWillEnterForeground(_ application: UIApplication) {
    uncover()
  }

  private func uncover() {
    covers.forEach { $0.removeFromSuperview() }
    covers = []
  }
}
