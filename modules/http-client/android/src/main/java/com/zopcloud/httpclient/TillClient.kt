package com.zopcloud.httpclient

import java.util.concurrent.TimeUnit
import okhttp3.ConnectionPool
import okhttp3.OkHttpClient

private const val IDLE_CONNECTIONS = 5

/**
 * Many servers close a connection that was idle for five seconds. A write on it would fail, since it is not
 * resent, so the till closes its idle connections first.
 */
private const val IDLE_SECONDS = 4L

internal fun OkHttpClient.Builder.configureForTill(): OkHttpClient.Builder =
  connectionPool(ConnectionPool(IDLE_CONNECTIONS, IDLE_SECONDS, TimeUnit.SECONDS))
    .addInterceptor(SendWritesOnce)
