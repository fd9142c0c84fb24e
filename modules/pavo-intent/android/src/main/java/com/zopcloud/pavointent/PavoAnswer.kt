package com.zopcloud.pavointent

import android.app.Activity
import android.content.Intent
import org.json.JSONArray
import org.json.JSONException
import org.json.JSONObject

/** What the payment application left behind when it closed, as the application expects it. */
internal fun toAnswer(resultCode: Int, result: Intent?): Map<String, Any?> {
  val data = readData(result)
  val success = if (data == null) resultCode == Activity.RESULT_OK else data["HasError"] != true
  val message = listOf(data?.get("Message"), data?.get("ErrorMessage")).find { it is String && it.isNotEmpty() }
  return mapOf(
    "success" to success,
    "data" to data,
    "error" to if (success) null else message ?: "Pavo uygulaması işlemi tamamlamadı",
    "errorCode" to data?.get("ErrorCode")
  )
}

/** The answer is the JSON text in one of the extras; another may repeat the request. */
private fun readData(result: Intent?): Map<String, Any?>? {
  val records = readTexts(result).mapNotNull(::parseRecord)
  return records.find { "HasError" in it } ?: records.firstOrNull()
}

private fun readTexts(result: Intent?): List<String> =
  try {
    val extras = result?.extras
    extras?.keySet()?.mapNotNull { key -> extras.getString(key) }.orEmpty()
  } catch (error: RuntimeException) {
    // Android cannot read extras beside an object whose class only the other application has.
    emptyList()
  }

private fun parseRecord(text: String): Map<String, Any?>? =
  try {
    toRecord(JSONObject(text))
  } catch (error: JSONException) {
    null
  }

private fun toRecord(json: JSONObject): Map<String, Any?> =
  json.keys().asSequence().associateWith { key -> toValue(json.get(key)) }

private fun toValue(json: Any): Any? = when (json) {
  JSONObject.NULL -> null
  is JSONObject -> toRecord(json)
  is JSONArray -> List(json.length()) { index -> toValue(json.get(index)) }
  else -> json
}
