namespace Game;

/// <summary>The commands of a gem battle, in which only one team is worth attacking: the one that is about to win.</summary>
public class InGameGemBattleTeamCmdUI : InGameTeamCmdUI
{
    public int targetTeamId;

    protected override string ExampleMatch => "gems";

    public void UpdateCmdBtn()
    {
        if (InGameSceneMP.Inst?.PlayerNameInfo is { } own) ShowAttacks(own.teamOrderID);
    }

    protected override bool MayAttack(int team) => team == targetTeamId;

    protected override int TeamOfKey(int key, int own) => key == 1 && targetTeamId > 0 ? targetTeamId : -1;

    protected override void OnFrame()
    {
        if (InGameGemBattleRankUI.Inst is { TheWiningGroup: var winning } && winning != targetTeamId)
        {
            targetTeamId = winning;
            UpdateCmdBtn();
        }
        base.OnFrame();
    }
}
