using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A guild has accepted the player's request.</summary>
public class UnionPassJoinReviewItem : Component
{
    public Text m_Info;

    public void SetInfo(string unionName)
    {
        m_Info.Value = StringUtility.Format(Localization.TipsPassJoinUnion, unionName);
        // The player is a member whatever they answer.
        RefreshPlayerInfo();
    }

    public void OnClickConfirm() => JumpModuleManager.GoFromLobby(() =>
    {
        if (UILobby.Current is { } lobby && lobby.IsCurrentPage<CreateUnionSystemUI>()) lobby.GoHome(true);
        UnionUI.Open(0, 0);
        OnClickCancel();
    });

    public void OnClickCancel() => Owner.Destroy();
}
