namespace Game;

/// <summary>The rooms of the jackpot mode. There are none yet.</summary>
[Unbuilt]
public class JackpotRoomsUI : Component
{
    /// <summary>Finds the room to play in, which may be another than the one asked for.</summary>
    public static void TryOpenRoom(int roomID, ObjectCallback<JackpotRoomInfo>? onSuccess, VoidCallback? OnFailed) => OnFailed?.Invoke();

    /// <summary>Gives the day's beans to players who have too few.</summary>
    public static void TryGetBenefit(CommonRewardPopupUI? commonRewardPopup, VoidCallback? onSuccess, VoidCallback? onFailed,
        AudioItem? audio = null) => onFailed?.Invoke();
}
