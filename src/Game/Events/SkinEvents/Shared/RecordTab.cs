namespace Game;

/// <summary>A tab that draws one of the model's records, when it is shown and whenever that record changes.</summary>
public abstract class RecordTab : UIEventListener
{
    protected abstract ref VoidCallback? Changed { get; }

    protected EventFacts Facts => Owner.Get<EventFacts>()!;

    public abstract void RefreshUI();
    public void TryRefreshUI() => this.DrawSoon(RefreshUI);

    protected override void OnEnabled() => this.WhileShown().Follow(ref Changed, TryRefreshUI);

    protected void ShowMask(bool flag) => Owner.GetAbove<EventHub>()?.ShowMask(flag);
}
