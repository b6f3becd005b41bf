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

    public override void OnRankSync(RpcRankSync msg)
    {
        if ((GameRuntimeMP.SingleMode || GameRuntimeMP.MessMode) && !GameRuntimeMP.IsOfficialCompetition) UpdateMedleFromRankInfo(msg);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Inst = this;
    }

    protected override void DoOnStart()
    {
        HideMedalRank();
        base.DoOnStart();
    }
}
