using GameMessages;
using static Game.InviteQQfriend;

namespace Game;

/// <summary>The game hall's entry for inviting friends; its chest glows while an award waits. It starts to work when it is first shown.</summary>
public class CheckInviteQQInfo : Component, IExample
{
    public SceneObject m_BoxEffect;

    public static bool HasInviteAward() => Award == InviteAwardTypeForQQ.CanReceive;

    protected override void OnStart()
    {
        Button? button = Owner.GetBelow<Button>();
        button?.Interactable = false;
        m_BoxEffect.SetActive(false);
        UIScope life = new(this);
        life.Listen(ref OnInviteQQFriendInfoChanged, UpdateStatus);
        RefreshInviteQQFriendInfo(life.Guard(() => button?.Interactable = true));
    }

    void UpdateStatus() => m_BoxEffect.SetActive(HasInviteAward());
}
