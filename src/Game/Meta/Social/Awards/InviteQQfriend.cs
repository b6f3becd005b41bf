using GameMessages;

namespace Game;

/// <summary>How many friends the player has brought from the game hall, and what that has earned.</summary>
[PerLogin]
public static class InviteQQfriend
{
    public static HttpInviteQQFriendInfo? MyInviteQQFriendInfo;
    public static VoidCallback? OnInviteQQFriendInfoChanged;

    public static InviteAwardTypeForQQ Award => (InviteAwardTypeForQQ)(MyInviteQQFriendInfo?.awardType ?? 0);

    public static void RefreshInviteQQFriendInfo(VoidCallback? onSuccess = null) => GameHttpManager.Inst?.Send(new HttpGetInviteQQFriendInfo(), static answer =>
    {
        MyInviteQQFriendInfo = answer;
        OnInviteQQFriendInfoChanged.Raise();
    }, onSuccess);
}
