package com.zopcloud.httpclient

import java.io.BufferedReader
import java.io.IOException
import java.net.InetAddress
import java.net.ServerSocket
import java.net.Socket
import java.net.SocketTimeoutException
import java.util.Collections
import kotlin.concurrent.thread
import okhttp3.OkHttpClient
import okhttp3.Request
import okhttp3.RequestBody.Companion.toRequestBody

private const val IDLE_LIMIT = 5000

/** Closes idle connections after five seconds, and answers a request for "/lost" by closing the connection. */
private class Server {
  private val socket = ServerSocket(0, 50, InetAddress.getLoopbackAddress())
  val requests: MutableList<String> = Collections.synchronizedList(mutableListOf())

  init {
    thread(isDaemon = true) { while (true) socket.accept().let { thread(isDaemon = true) { it.use(::serve) } } }
  }

  fun url(path: String) = "http://127.0.0.1:${socket.localPort}/$path"

  private fun serve(connection: Socket) {
    connection.soTimeout = IDLE_LIMIT
    val input = connection.getInputStream().bufferedReader()
    try {
      while (true) {
        val request = readRequest(input) ?: return
        requests += request
        if (request.endsWith("/lost")) return
        connection.getOutputStream().write("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n".toByteArray())
      }
    } catch (_: SocketTimeoutException) {
      // Idle for too long.
    }
  }

  private fun readRequest(input: BufferedReader): String? {
    val head = generateSequence { input.readLine() }.takeWhile { it.isNotEmpty() }.toList()
    val length = head.find { it.startsWith("Content-Length: ") }?.substringAfter(": ")?.toInt() ?: 0
    repeat(length) { input.read() }
    return head.firstOrNull()?.substringBefore(" HTTP")
  }
}

/** Sends a request over a connection that was used before; returns whether it got a response. */
private fun reuse(method: String, path: String, pause: Long): Pair<Boolean, List<String>> {
  val server = Server()
  val client = OkHttpClient.Builder().configureForTill().build()
  client.newCall(Request.Builder().url(server.url("first")).build()).execute().close()
  Thread.sleep(pause)
  val body = if (method == "GET") null else "{}".toRequestBody()
  val request = Request.Builder().url(server.url(path)).method(method, body).build()
  val hasResponse = try {
    client.newCall(request).execute().use { it.isSuccessful }
  } catch (_: IOException) {
    false
  }
  return hasResponse to server.requests.drop(1)
}

fun main() {
  val lostWrite = reuse("POST", "lost", 0)
  check(lostWrite == false to listOf("POST /lost")) { "A write without a response was sent again: $lostWrite" }
  val lostRead = reuse("GET", "lost", 0)
  check(lostRead.second.size > 1) { "A read without a response was not repeated: $lostRead" }
  val late = reuse("POST", "order", IDLE_LIMIT + 1000L)
  check(late == true to listOf("POST /order")) { "A write after a pause failed: $late" }
}
