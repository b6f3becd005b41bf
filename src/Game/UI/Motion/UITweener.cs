namespace Game;

/// <summary>Says what animates when its object's <see cref="UITweenElement"/> is shown or hidden.</summary>
public abstract class UITweener : Component
{
    public abstract void OnActiveUI(UITweenElement te);
    public abstract void OnDeActiveUI(UITweenElement te);

    /// <summary>Jumps to the shown or the hidden state.</summary>
    public abstract void CompleteUI(bool active);

    /// <summary>Seconds that showing or hiding takes.</summary>
    public abstract float Duration(bool active);

    /// <summary>Switches the object off when the tween ends, unless it has been shown again by then.</summary>
    protected void DeActiveAfter(Tween tween, UITweenElement te) =>
        tween.OnComplete(() => { if (!te.LogicallyActiveSelf) Owner.SetActive(false); });
}
