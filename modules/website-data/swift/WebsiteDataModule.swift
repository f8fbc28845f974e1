import ExpoModulesCore
import WebKit

public class WebsiteDataModule: Module {
  public func definition() -> ModuleDefinition {
    Name("WebsiteData")

    AsyncFunction("clear") { (promise: Promise) in
      WKWebsiteDataStore.default().removeData(
        ofTypes: WKWebsiteDataStore.allWebsiteDataTypes(), modifiedSince: .distantPast
      ) {
        promise.resolve()
      }
    }
    .runOnQueue(.main)
  }
}
