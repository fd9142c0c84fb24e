package com.zopcloud.httpclient

import android.app.Application
import android.content.Context
import com.facebook.react.modules.network.OkHttpClientProvider
import expo.modules.core.interfaces.ApplicationLifecycleListener
import expo.modules.core.interfaces.Package
import java.io.File
import okhttp3.Cache

/** React Native's default. */
private const val CACHE_BYTES = 10L * 1024 * 1024

/** Configures the client behind XMLHttpRequest (axios) and fetch, before either is created. */
class HttpClientPackage : Package {
  override fun createApplicationLifecycleListeners(context: Context?): List<ApplicationLifecycleListener> =
    listOf(HttpClientInstaller)
}

private object HttpClientInstaller : ApplicationLifecycleListener {
  override fun onCreate(application: Application) {
    // The factory is called once per client, and two caches must not share a directory.
    val cache = Cache(File(application.cacheDir, "http-cache"), CACHE_BYTES)
    OkHttpClientProvider.setOkHttpClientFactory {
      OkHttpClientProvider.createClientBuilder().cache(cache).configureForTill().build()
    }
  }
}
