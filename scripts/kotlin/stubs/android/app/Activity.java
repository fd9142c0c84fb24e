package android.app;

public class Activity extends android.content.Context {
  public static final int RESULT_OK = -1;

  public void startActivityForResult(android.content.Intent intent, int requestCode) {}
}
