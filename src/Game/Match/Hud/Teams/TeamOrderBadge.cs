using GameMessages;

namespace Game;

/// <summary>A member's number in the player's team.</summary>
public class TeamOrderBadge : Component
{
    /// <summary>The number and what is behind it: the look of the player's own, then one for each team.</summary>
    public UIStateItem mOrderSt;
    public UIStateImage mOrderBgSt;

    /// <summary>Null for somebody who isn't in the player's team.</summary>
    public static TeamMemInfo? GetMember(uint roleID)
    {
        TeamMemInfo? found = null;
        foreach (TeamMemInfo member in GameRuntimeMP.ResponseStartGame?.teamMembers ?? [])
            if (member.roleID == roleID) found = member;
        return found;
    }

    /// <summary>For a stranger it stays as it is.</summary>
    public void Show(uint roleID)
    {
        if (GetMember(roleID) is not { } member) return;
        mOrderSt.State = mOrderBgSt.State = roleID == LocalDataCenter.MyRoleID ? 0 : GameRuntimeMP.ResponseStartGame!.teamOrderID;
        mOrderSt.ActiveText?.Value = NumberText.Of(member.orderID);
    }
}
