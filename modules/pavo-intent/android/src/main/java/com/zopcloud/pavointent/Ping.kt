package com.zopcloud.pavointent

private const val REPLY_WAIT_SECONDS = 2
private val TIMES = Regex("""= ([\d.]+)/([\d.]+)/([\d.]+)""")

/** Probes the host with the system's ping. Blocks until every probe has a reply or times out. */
internal fun ping(host: String, count: Int): Map<String, Any?> {
  // A host that begins with "-" would be read as an option.
  require(host.isNotBlank() && !host.startsWith("-")) { "Geçersiz adres" }
  val probes = count.coerceIn(1, 10)
  val process = ProcessBuilder("ping", "-c", "$probes", "-W", "$REPLY_WAIT_SECONDS", host)
    .redirectErrorStream(true)
    .start()
  val output = process.inputStream.bufferedReader().readText()
  val isReachable = process.waitFor() == 0
  val times = TIMES.find(output)?.groupValues?.drop(1)?.map { it.toDouble() }
  return mapOf(
    "success" to true,
    "isReachable" to isReachable,
    "responseTime" to times?.get(1),
    "statistics" to times?.let { (min, avg, max) -> mapOf("min" to min, "avg" to avg, "max" to max) }
  )
}
