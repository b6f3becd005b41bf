namespace Game;

/// <summary>One day of the login award.</summary>
public class LoginAwardItem : Component
{
    const int Plain = 0, Valuable = 1, Today = 2, LastSlot = 6;

    public Image m_Icon;

    /// <summary>By their states: plain, valuable, today's.</summary>
    public UIStateImage m_BgSt, m_LabelSt;

    /// <summary>None, today's, valuable, the last one today, the last one ahead.</summary>
    public UIStateItem m_EffectSt;
    public Text m_Name, m_Count, m_Date;
    public SceneObject m_Mask, m_Glow, m_Button;
    public UITipsDialogController m_TipControl;

    int mIndex, mAwardId;

    public void SetData(int index, int awardId)
    {
        (mIndex, mAwardId) = (index, awardId);
        UpdateUI();
    }

    public void UpdateUI()
    {
        if (LocalPlayerDatabase.LoginAwardInfo is not { } info || LocalResources.LoginAwardTable.Find(mAwardId) is not { } day
            || LocalResources.DropItemTable.Find(day.ItemID) is not { } item) return;
        bool today = mIndex == info.loginCount - 1, received = mIndex < info.loginCount - 1 || today && info.isReceive;
        bool valuable = item.Type is DropItemType.Skin or DropItemType.Decoration or DropItemType.HangWidget;

        m_BgSt.State = today && !received ? Today : valuable ? Valuable : Plain;
        m_LabelSt.State = valuable ? Valuable : today ? Today : Plain;
        m_EffectSt.State = received ? 0 : mIndex == LastSlot ? today ? 3 : 4 : today ? 1 : valuable ? 2 : 0;
        m_Name.Value = string.IsNullOrEmpty(day.ShowName) ? item.Name : day.ShowName;
        m_Count.Value = day.Count > 1 ? $"x{day.Count}" : "";
        m_Date.Value = day.Name;
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(string.IsNullOrEmpty(day.Icon) ? item.Icon : day.Icon);
        m_Icon.Owner.Scale = new(day.IconScale > 0 ? day.IconScale : 1);
        m_Mask.SetActive(received);
        m_Glow.SetActive(valuable && !today);
        m_Button.SetActive(today && !received);
        m_TipControl.SetTips(item.Description, item.Name);
    }

    public void OnClick() => Owner.GetAbove<LoginAwardUI>()!.ReceiveAward();
}
