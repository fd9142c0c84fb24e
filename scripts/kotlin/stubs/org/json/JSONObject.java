package org.json;

public class JSONObject {
  public static final Object NULL = new Object();

  public JSONObject(String text) throws JSONException {}

  public java.util.Iterator<String> keys() { return null; }

  public Object get(String name) throws JSONException { return null; }
}
