namespace Game;

/// <summary>Says which key does what a button does, while the pointer rests on it.</summary>
public class InGameShortcutsTips : Component, IPointerEnter, IPointerExit
{
    public SceneObject m_ShortcutsTip;

    public void ShowTips() => m_ShortcutsTip.SetActive(true);

    public void HideTips() => m_ShortcutsTip.SetActive(false);

    public void OnPointerEnter(PointerEvent pointer) => ShowTips();

    public void OnPointerExit(PointerEvent pointer) => HideTips();

    protected override void OnCreated() => HideTips();
}
