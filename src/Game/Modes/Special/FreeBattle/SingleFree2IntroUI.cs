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
        LocalPlayerDatabase.RefreshGamePlayAward(m_GameMode, (int)SpecialType);
        base.OnShown();
        m_CloseBtn.SetActive(GetParentPopup() == Owner);
    }
}
