using GameMessages;

namespace Game;

/// <summary>The medals of a team match. The teams' board matters more, so they open only when asked for, and close by themselves.</summary>
public class InGameTeamplayMedalUI : InGameMedalUI
{
    public override void ShowMedalRank()
    {
        autoSwitch = true;
        base.ShowMedalRank();
    }

    public override void HideMedalRank()
    {
        autoSwitch = false;
        base.HideMedalRank();
    }

    /// <summary>The ranking lists teams, and tells nothing of the own medals.</summary>
    public override void OnRankSync(RpcRankSync msg) { }

    protected override void DoOnStart()
    {
        HideMedalRank();
        base.DoOnStart();
    }
}
