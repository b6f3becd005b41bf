/*
 * Shapes the JSON commands that BaseAdapter.Command sends: an event code beside data of a type
 * derived from BaseCmdData. A new command needs a number in NativeCmdType and a class for its
 * data.
 */
namespace Game;

/// <summary>A command to the device's own code, sent as one JSON text.</summary>
public class NativeCmdData<T> where T : BaseCmdData
{
    public int eventCode;
    public T data = null!;
}

/// <summary>
/// The number is sent, not the name: MSG_SCAN_ALBUM leaves as 2. Renumbering would make the
/// receiver take one command for another.
/// </summary>
public enum NativeCmdType
{
    MSG_EMBED_URL = 1, MSG_SCAN_ALBUM = 2, MSG_CHECK_GRANT_PERMISSION = 3, MSG_SET_SECURE_WIN_FLAG = 4, MSG_GAMECALL_GAME_NOW_REPORT = 1000,
}

public class BaseCmdData;

public class EmableUrlData : BaseCmdData
{
    public string title = "", url = "";
}

public class ScanPhotoAlubm : BaseCmdData
{
    public string path = "";
}

public class CheckAndGrantPermissionData : BaseCmdData
{
    public string[] permissions = [], permissionDesc = [];
    public bool combineDesc = true;
}

public class SetWindowSecureFlagCmdData : BaseCmdData
{
    public bool flag;
}

public class BaiduGamenowReport : BaseCmdData
{
    public int score;
}
