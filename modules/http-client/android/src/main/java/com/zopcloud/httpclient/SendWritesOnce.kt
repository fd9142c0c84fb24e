package com.zopcloud.httpclient

import okhttp3.Interceptor
import okhttp3.RequestBody
import okhttp3.Response
import okio.BufferedSink

private val READ_METHODS = setOf("GET", "HEAD", "OPTIONS")

/**
 * OkHttp silently resends a request when a reused connection closes before the response, which can store a
 * payment twice. It never resends a one-shot body, so every write gets one. Reads keep their retries.
 */
internal object SendWritesOnce : Interceptor {
  override fun intercept(chain: Interceptor.Chain): Response {
    val request = chain.request()
    if (request.method in READ_METHODS) return chain.proceed(request)
    return chain.proceed(request.newBuilder().method(request.method, OneShotBody(request.body)).build())
  }
}

/** Empty if the request had no body, as is usual for DELETE. */
private class OneShotBody(private val body: RequestBody?) : RequestBody() {
  override fun isOneShot() = true

  override fun contentType() = body?.contentType()

  override fun contentLength() = body?.contentLength() ?: 0L

  override fun writeTo(sink: BufferedSink) {
    body?.writeTo(sink)
  }
}
