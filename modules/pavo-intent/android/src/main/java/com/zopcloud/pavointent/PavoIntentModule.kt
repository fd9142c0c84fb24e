package com.zopcloud.pavointent

import android.app.Activity
import android.content.ActivityNotFoundException
import android.content.Intent
import android.content.pm.PackageManager
import android.os.Handler
import android.os.Looper
import expo.modules.kotlin.Promise
import expo.modules.kotlin.functions.Coroutine
import expo.modules.kotlin.functions.Queues
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import expo.modules.kotlin.records.Field
import expo.modules.kotlin.records.Record
import kotlinx.coroutines.Dispatchers
import kotlinx.coroutines.withContext

class PavoIntentRequest : Record {
  @Field(key = "Action")
  val action: String = ""

  @Field(key = "PackageName")
  val packageName: String = ""

  /** The name of the extra that carries the body. */
  @Field(key = "ExtraKey")
  val extraKey: String = ""

  @Field(key = "Body")
  val body: String = ""

  /** Milliseconds. */
  @Field(key = "Timeout")
  val timeout: Int = 0
}

private const val FIRST_REQUEST_CODE = 20000
private const val REQUEST_CODES = 1000

/** Sends requests to the payment application on this device and returns its responses. */
class PavoIntentModule : Module() {
  private val mainThread = Handler(Looper.getMainLooper())

  /** By request code. Read and changed on the main thread only, so each promise is settled once. */
  private val waiting = mutableMapOf<Int, Promise>()
  private var requestCount = 0

  override fun definition() = ModuleDefinition {
    Name("PavoIntent")

    AsyncFunction("sendPavoRequest") { request: PavoIntentRequest, promise: Promise ->
      send(request, promise)
    }.runOnQueue(Queues.MAIN)

    OnActivityResult { _, result ->
      waiting.remove(result.requestCode)?.resolve(toAnswer(result.resultCode, result.data))
    }

    AsyncFunction("networkPing") Coroutine { host: String, count: Int ->
      withContext(Dispatchers.IO) { ping(host, count) }
    }
  }

  private fun send(request: PavoIntentRequest, promise: Promise) {
    val activity = appContext.throwingActivity
    if (!isInstalled(activity, request.packageName)) {
      promise.reject("APP_NOT_FOUND", "Pavo uygulaması yüklü değil: ${request.packageName}", null)
      return
    }

    val requestCode = FIRST_REQUEST_CODE + requestCount++ % REQUEST_CODES
    val intent = Intent(request.action)
      .setPackage(request.packageName)
      .putExtra(request.extraKey, request.body)
    try {
      activity.startActivityForResult(intent, requestCode)
    } catch (error: ActivityNotFoundException) {
      promise.reject("ACTIVITY_NOT_FOUND", "No Activity of ${request.packageName} handles ${request.action}", error)
      return
    }

    waiting[requestCode] = promise
    mainThread.postDelayed({
      waiting.remove(requestCode)?.reject("TIMEOUT", "Pavo uygulaması zamanında yanıt vermedi", null)
    }, request.timeout.toLong())
  }

  private fun isInstalled(activity: Activity, packageName: String): Boolean =
    try {
      activity.packageManager.getPackageInfo(packageName, 0)
      true
    } catch (error: PackageManager.NameNotFoundException) {
      false
    }
}
