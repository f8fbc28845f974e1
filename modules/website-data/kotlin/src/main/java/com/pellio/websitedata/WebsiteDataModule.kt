package com.pellio.websitedata

import android.webkit.WebStorage
import android.webkit.WebView
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.functions.Queues
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

class WebsiteDataModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("WebsiteData")

    AsyncFunction("clear") {
      WebStorage.getInstance().deleteAllData()
      // All web views share one cache, which only a web view can clear.
      WebView(appContext.reactContext ?: throw Exceptions.ReactContextLost()).apply {
        clearCache(true)
        destroy()
      }
      Unit
    }.runOnQueue(Queues.MAIN)
  }
}
