using GameMessages;

namespace Game;

/// <summary>The icon of an event that has a record of its own, which it fetches for its red point as soon as it appears.</summary>
public abstract class RecordDoor : EventDoor
{
    protected abstract OpenModuleType Module { get; }
    protected abstract void Request();

    public override void Show()
    {
        base.Show();
        Request();
    }

    public void OnClick()
    {
        if (StillRuns()) Open();
    }

    protected virtual void Open() => JumpModuleManager.Inst?.JumpModule(Module);
}
