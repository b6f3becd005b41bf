namespace Game;

/// <summary>A few buttons that pop out of their pivot and fold back into it.</summary>
public class UIFoldingMenu : Component
{
    const float c_Seconds = .2f;

    public bool IsOpen { get; private set; }

    CanvasGroup Group => Owner.GetOrAdd<CanvasGroup>();

    public void Toggle()
    {
        if (IsOpen) Close();
        else Open();
    }

    /// <summary>Always from nothing, so that it is seen to come when it has only moved.</summary>
    public void Open()
    {
        Owner.SetActive(true);
        (IsOpen, Group.Alpha, Owner.Scale) = (true, 0, Vector3.Zero);
        MoveTo(1);
    }

    public void Close()
    {
        if (!IsOpen) return;
        IsOpen = false;
        MoveTo(0).OnComplete(() => Owner.SetActive(false));
    }

    /// <summary>Closes it at once.</summary>
    public void Hide()
    {
        IsOpen = false;
        Owner.SetActive(false);
    }

    Tween MoveTo(float share)
    {
        Tweens.Kill(Owner);
        Tweens.Kill(Group);
        Group.BlocksPointers = Group.Interactable = IsOpen;
        Group.FadeTo(share, c_Seconds);
        return Owner.ScaleTo(share, c_Seconds);
    }
}
