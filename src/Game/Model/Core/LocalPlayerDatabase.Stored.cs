namespace Game;

// Small values kept on this machine for each role apart. They are read and written while a player is logged in.
public static partial class LocalPlayerDatabase
{
    static string OfMine(string key) => key + LocalDataCenter.MyRoleID;

    public static void SetPrefValue(string key, bool value) => Store.Set(OfMine(key), value ? 1 : 0);
    public static bool GetPrefValue(string key) => Store.Get(OfMine(key), 0) > 0;

    public static void SetPrefValue(string key, int value) => Store.Set(OfMine(key), value);
    public static int GetPrefValueInt(string key, int defaultVal = 0) => Store.Get(OfMine(key), defaultVal);

    public static void SetPrefValue(string key, float value) => Store.Set(OfMine(key), value);
    public static float GetPrefValueFloat(string key) => Store.Get(OfMine(key), 0f);

    public static void SetPrefValue(string key, string value) => Store.Set(OfMine(key), value);
    public static string GetPrefValue(string key, string defaultVal) => Store.Get(OfMine(key), defaultVal);

    /// <summary>For what comes once a day: whether a day has begun since the time that is stored under this key.</summary>
    public static bool IsNewDaySince(string key) => UtcTimeStamp.IsCrossDay(GetPrefValueInt(key), UtcTimeStamp.Now);

    /// <summary>The dress value that the player has last been shown.</summary>
    public static void SaveMyPreCharmValue(int value) => SetPrefValue(MY_PRE_CHARM_KEY, value);
    public static int GetMyPreCharmValue() => GetPrefValueInt(MY_PRE_CHARM_KEY);

    /// <summary>Deletes every stored value, those of other roles and of the whole game too.</summary>
    public static void ClearPrefValue()
    {
        Store.DeleteAll();
        Debugger.Log("清理本地PrefValue");
    }

    public static void OpenAutoConverted() => SetAutoConverted("TRUE");
    public static void CloseAutoConverted() => SetAutoConverted("FALSE");

    static void SetAutoConverted(string value)
    {
        Store.Set("AutoConverted", value);
        Debugger.Log($"AutoConverted={value}");
    }
}
