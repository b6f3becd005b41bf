namespace Game;

/// <summary>Points, after skins have run out, to the draw for new ones, and counts down to its own end.</summary>
public class SkinExpireConfirm_UI : Component, IExample
{
    public Text m_Title;

    int m_TimeCount = 10;

    public void CloseNow() => Owner.Destroy();

    public void onConfirmBtn()
    {
        JumpModuleManager.Inst?.JumpModule(GameMessages.OpenModuleType.LuckyToy, subModule: 1);
        CloseNow();
    }

    protected override void OnEnabled()
    {
        UpdateForTimeCount();
        this.WhileShown().Every(1, 1, UpdateForTimeCount);
    }

    void UpdateForTimeCount()
    {
        if (m_TimeCount > 1) m_Title.Value = StringUtility.Format(Localization.TipsCountDown, m_TimeCount--);
        else CloseNow();
    }
}
