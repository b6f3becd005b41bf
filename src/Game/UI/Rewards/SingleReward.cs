namespace Game;

/// <summary>
/// A page or popup of its own for one reward. Closed or covered from outside before anybody could see the reward, as by a jump home, it comes again.
/// </summary>
public abstract class SingleReward : UIEventListener, IReward
{
    /// <summary>Null once the reward was seen.</summary>
    protected VoidCallback? ShowAgain { get; set; }

    /// <summary>What was to follow does so after that.</summary>
    protected bool ComesAgain { get; private set; }

    void IReward.OnTaken() => ShowAgain = null;

    public override void OnEnterUI(int param) => (ShowAgain, ComesAgain) = (null, false);

    public override void OnExitUI() => HandOn();

    public override void OnComeBackUI()
    {
        if (ComesAgain) Owner.Get<UILobbyElement>()!.GoBack();
    }

    protected override void OnDisabled() => HandOn();

    void HandOn()
    {
        if (ShowAgain is not { } again) return;
        (ShowAgain, ComesAgain) = (null, true);
        Presentation.OutsideMatch(again);
    }
}
