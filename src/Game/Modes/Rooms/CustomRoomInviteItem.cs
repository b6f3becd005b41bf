using GameMessages;

namespace Game;

/// <summary>An invitation into a custom room, still without a look.</summary>
[Unbuilt]
public class CustomRoomInviteItem : Component
{
    public void SetInfo(InviterInfo info) { }
    public void Cancel() => Owner.Destroy();
}
