namespace Game;

/// <summary>One of the few objects that a <see cref="UIRoll"/> shows its items with. A screen derives its own and draws in <see cref="SetDataInfo"/>.</summary>
public class UIRollItem : Component
{
    public virtual void SetDataInfo(object info) { }
    public virtual void Selectd(bool isSelectd) { }

    public void SetOpacity(float opacity) => Owner.GetOrAdd<CanvasGroup>().Alpha = opacity;
    public void SetScale(float scaleValue) => Owner.Scale = new Vector3(scaleValue, scaleValue, 1);
    public void SetRotation(float degrees) => Owner.Rotation = degrees;
}
