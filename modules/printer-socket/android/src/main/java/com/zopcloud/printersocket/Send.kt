package com.zopcloud.printersocket

import java.io.IOException
import java.net.InetSocketAddress
import java.net.Socket
import java.util.concurrent.Executors
import java.util.concurrent.TimeUnit
import kotlin.concurrent.thread

private const val PRINTING_SECONDS = 60L
private val clock = Executors.newSingleThreadScheduledExecutor()

/**
 * Writes the bytes to a printer over a new connection. With no bytes it only tests the connection.
 * Blocks until they are written, and throws after `timeout` milliseconds.
 */
internal fun send(host: String, port: Int, bytes: ByteArray, timeout: Long) {
  val socket = Socket()
  // Aborts a write to a printer that has stopped reading.
  val abort = clock.schedule({ socket.close() }, timeout, TimeUnit.MILLISECONDS)
  socket.connect(InetSocketAddress(host, port), timeout.toInt())
  socket.getOutputStream().write(bytes)
  socket.shutdownOutput()
  abort.cancel(false)
  thread(isDaemon = true) { closeAfterPrinting(socket) }
}

/**
 * A printer reads a long slip only as fast as it prints, and sends its status meanwhile. Closing the socket before
 * the printer does would discard what it has not read yet.
 */
private fun closeAfterPrinting(socket: Socket) {
  val limit = clock.schedule({ socket.close() }, PRINTING_SECONDS, TimeUnit.SECONDS)
  try {
    socket.use { it.getInputStream().readBytes() }
  } catch (_: IOException) {
    // The printer has reset the connection, or the time is over.
  }
  limit.cancel(false)
}
