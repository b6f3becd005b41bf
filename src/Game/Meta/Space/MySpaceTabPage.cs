using GameMessages;

namespace Game;

/// <summary>A part of the personal space. It is told whose space is shown whenever its tab is selected.</summary>
public abstract class MySpaceTabPage : Component
{
    /// <summary>0 is the player's own space.</summary>
    protected uint m_OtherPlayerID;
    HttpResponsePlayerInfo? m_OtherPlayerInfo;

    /// <summary>Whose space it is; never 0.</summary>
    public uint PlayerID => IsOtherPlayer ? m_OtherPlayerID : LocalDataCenter.MyRoleID;

    /// <summary>The space is shown as visitors see it, which the own one can be too.</summary>
    public bool IsOtherPlayer => m_OtherPlayerID != 0;

    protected bool IsMine => LocalDataCenter.IsMyRoleID(PlayerID);
    protected HttpResponsePlayerInfo? ShownInfo => IsOtherPlayer ? m_OtherPlayerInfo : LocalPlayerDatabase.PlayerInfo;
    protected MySpaceUI? Page => Owner.GetAbove<MySpaceUI>();

    /// <summary>Of the page; what opens a screen waits for its answer through this.</summary>
    protected UIScope Opening => Page?.Opening ?? this.WhileShown();

    public virtual void UseOtherPlayerInfo(uint id, HttpResponsePlayerInfo? info) => (m_OtherPlayerID, m_OtherPlayerInfo) = (id, info);

    /// <summary>Calls when somebody gives the player a gift while the part shows their own space. To be asked for in <c>OnEnabled</c>.</summary>
    protected void ListenForGifts(Action call) => this.WhileShown().Listen(GameMsgUdpService.OnVisited, news =>
    {
        if (news == ModuleType.NEW_GIFTS && IsMine) call();
    });

    protected static int CountOf(ModuleType news) => ModuleStatusTip.Inst?.GetValue(news, 0) ?? 0;

    /// <summary>Tells once how many have done something in the player's space. False when nobody has.</summary>
    internal static bool Announce(ModuleType news, string format)
    {
        int count = CountOf(news);
        if (count == 0) return false;
        UILobby.Current?.ShowTips(StringUtility.Format(format, count));
        ModuleStatusTip.Inst?.See(news);
        return true;
    }
}
