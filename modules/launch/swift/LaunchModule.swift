import ExpoModulesCore

/// The link of the shortcut that has opened the app, until the app reads it. Later links arrive as events.
private var launchLink: String?
private var isRead = false

public class LaunchModule: Module {
  public func definition() -> ModuleDefinition {
    Name("Launch")

    // On the main queue, this runs after the system has reported the shortcut.
    AsyncFunction("takeLink") { () -> String? in
      defer {
        launchLink = nil
        isRead = true
      }
      return launchLink
    }
    .runOnQueue(.main)
  }
}

public class LaunchAppDelegate: ExpoAppDelegateSubscriber {
  /// The views that hide the open page while the app is in the background.
  private var covers: [UIView] = []

  public func subscriberDidRegister() {
    // Cached answers about a patient would be readable on the phone, even after the session.
    URLCache.shared.removeAllCachedResponses()
    URLCache.shared.memoryCapacity = 0
    URLCache.shared.diskCapacity = 0
    // On an Arabic iPhone, the first run would be mirrored, although the app is still in English.
    UserDefaults.standard.register(defaults: ["RCTI18nUtil_allowRTL": false])
  }

  /// The system reports the shortcut while the app is loading, before any JavaScript can listen.
  public func application(
    _ application: UIApplication,
    performActionFor shortcutItem: UIApplicationShortcutItem,
    completionHandler: @escaping (Bool) -> Void
  ) {
    if !isRead { launchLink = shortcutItem.userInfo?["link"] as? String }
    completionHandler(true)
  }

  /// Now the system takes the picture for the list of recent apps, which could show health data. Dialogs have
  /// their own windows. If this ran earlier, the covers would flash whenever the system shows a question over the app.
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
