package com.zopcloud.printersocket

import java.net.InetSocketAddress
import java.net.Socket
import java.util.concurrent.Executors
import java.util.concurrent.TimeUnit

private val clock = Executors.newSingleThreadScheduledExecutor()

/**
 * Writes the bytes to a printer over a new connection. With no bytes it only tests the connection.
 * Blocks until they are written, and throws after `timeout` milliseconds.
 */
internal fun send(host: String, port: Int, bytes: ByteArray, timeout: Long) {
  val socket = Socket()
  // Aborts a write to a printer that has stopped reading. A complete write is not closed earlier either:
  // closing while the printer is sending its status resets the connection and loses the last lines.
  clock.schedule({ socket.close() }, timeout, TimeUnit.MILLISECONDS)
  socket.connect(InetSocketAddress(host, port), timeout.toInt())
  socket.getOutputStream().write(bytes)
  socket.shutdownOutput()
}
