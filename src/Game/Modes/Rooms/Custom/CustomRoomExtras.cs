namespace GameMessages;

/// <summary>The settings of a custom room, which travel as two lists of equal length.</summary>
public static class CustomRoomExtras
{
    public static CustomRoomInfoExtras Of(params (CustomRoomExtraSetting Key, int Value)[] settings) => new()
    {
        enableKeys = Array.ConvertAll(settings, static setting => (int)setting.Key),
        values = Array.ConvertAll(settings, static setting => (float)setting.Value),
    };

    /// <summary>In their order. A key without a value is left out.</summary>
    public static IEnumerable<(CustomRoomExtraSetting Key, float Value)> Extras(this CustomRoomInfo room) =>
        (room.extras?.enableKeys ?? []).Zip(room.extras?.values ?? [], static (key, value) => ((CustomRoomExtraSetting)key, value));

    /// <summary>-1 for one that the room doesn't have.</summary>
    public static int Extra(this CustomRoomInfo room, CustomRoomExtraSetting key) =>
        (int)room.Extras().LastOrDefault(setting => setting.Key == key, (key, -1)).Item2;

    /// <summary>Short, very wide and very fast snakes have a name of their own.</summary>
    public static bool IsBigHead(int length, int width, int speed) => (length, width, speed) == (0, 2, 2);
}
