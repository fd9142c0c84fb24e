package com.zopcloud.printersocket

import java.io.IOException
import java.net.ConnectException
import java.net.InetSocketAddress
import java.net.Socket
import java.net.SocketException
import java.net.SocketTimeoutException
import java.util.concurrent.Executors
import java.util.concurrent.TimeUnit
import kotlin.concurrent.thread

private const val PRINTING_SECONDS = 60L
private const val RETRY = 100L

/** How long a busy printer may take to close a connection that it has accepted. */
private const val REFUSAL = 100
private val clock = Executors.newSingleThreadScheduledExecutor()

/**
 * Writes the bytes to a printer over a new connection. With no bytes it only tests the connection.
 * Blocks until they are written, and throws after `timeout` milliseconds.
 */
internal fun send(host: String, port: Int, bytes: ByteArray, timeout: Long) {
  val end = System.currentTimeMillis() + timeout
  val socket = connect(InetSocketAddress(host, port), end, isJob = bytes.isNotEmpty())
  // Aborts a write to a printer that has stopped reading.
  val abort = clock.schedule({ socket.close() }, end - System.currentTimeMillis(), TimeUnit.MILLISECONDS)
  socket.getOutputStream().write(bytes)
  socket.shutdownOutput()
  abort.cancel(false)
  thread(isDaemon = true) { closeAfterPrinting(socket) }
}

/** Many printers take one connection at a time. While they print, they refuse others, or accept them and close them at once. */
private fun connect(printer: InetSocketAddress, end: Long, isJob: Boolean): Socket {
  while (true) {
    val socket = Socket()
    try {
      socket.connect(printer, (end - System.currentTimeMillis()).coerceAtLeast(1).toInt())
      if (isJob && isClosed(socket)) throw ConnectException("The printer is busy")
      return socket
    } catch (error: IOException) {
      socket.close()
      if (error !is SocketException || System.currentTimeMillis() + RETRY > end) throw error
      Thread.sleep(RETRY)
    }
  }
}

private fun isClosed(socket: Socket): Boolean {
  socket.soTimeout = REFUSAL
  return try {
    socket.getInputStream().read() < 0
  } catch (_: SocketTimeoutException) {
    false
  } finally {
    socket.soTimeout = 0
  }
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
