namespace Game;

/// <summary>Medals that stand open until somebody clicks them away.</summary>
[Unused("No match or mode shows it so far.")]
public class InGameCommonMedalUI : InGameMedalUI
{
    protected override void DoOnStart()
    {
        autoSwitch = false;
        ShowMedalRank();
        base.DoOnStart();
    }
}
