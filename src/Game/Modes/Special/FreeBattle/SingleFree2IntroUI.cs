namespace Game;

/// <summary>The page of the free battle. It is a popup of its own, or a part of another screen.</summary>
public class SingleFree2IntroUI : GamePlayIntroUI
{
    /// <summary>The popup of awards was closed.</summary>
    [PerLogin] public static VoidCallback? m_OnAwardChange;

    public SceneObject m_CloseBtn;

    public SceneObject? GetParentPopup() => SingleFree2CloseBtn.GetParentPopup(Owner);

    protected override void OnShown()
    {
        this.WhileShown().Listen(ref m_OnAwardChange, CheckAward);
        base.OnShown();
        bool isAlone = GetParentPopup() == Owner;
        m_CloseBtn.SetActive(isAlone);
        if (!isAlone) OnEnterUI(0);
    }
}
