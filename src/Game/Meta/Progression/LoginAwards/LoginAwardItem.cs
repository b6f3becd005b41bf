/*
 * Draws one day's slot of the login award by comparing its place with the player's login count.
 * SetData stores the slot's index and the award's id, then UpdateUI reads the shared login info
 * and the award and item tables anew. A press is passed up to the LoginAwardUI above, which does
 * the claiming.
 */
namespace Game;

/// <summary>One day of the login award.</summary>
public class LoginAwardItem : Component
{
    public enum Kind { Plain, Valuable, Today }
    public enum Light { None, Today, Valuable, LastToday, LastAhead }

    const int c_LastSlot = 6;

    public Image m_Icon;

    public UIState<Kind> m_BgSt, m_LabelSt;
    public UIState<Light> m_EffectSt;
    public Text m_Name, m_Count, m_Date;
    public SceneObject m_Mask, m_Glow, m_Button, m_Ahead;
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
        // loginCount counts from 1 and mIndex from 0. With loginCount 3, slots 0 and 1 are
        // received, slot 2 is today's and is received once isReceive is set, and slots from 3 on
        // lie ahead.
        bool today = mIndex == info.loginCount - 1, received = mIndex < info.loginCount - 1 || today && info.isReceive;
        bool valuable = item.Type is DropItemType.Skin or DropItemType.Decoration or DropItemType.HangWidget;

        Kind kind = valuable ? Kind.Valuable : Kind.Plain;
        // Once today's award is received the background falls back to plain or valuable, while the
        // label of a plain item stays on Today.
        m_BgSt.State = today && !received ? Kind.Today : kind;
        m_LabelSt.State = today && !valuable ? Kind.Today : kind;
        // The order ranks the cases: a received slot has no light, and the last slot's own lights
        // come before those for today and for valuable items.
        if (received) m_EffectSt.State = Light.None;
        else if (mIndex == c_LastSlot) m_EffectSt.State = today ? Light.LastToday : Light.LastAhead;
        else if (today) m_EffectSt.State = Light.Today;
        else m_EffectSt.State = valuable ? Light.Valuable : Light.None;
        m_Name.Value = string.IsNullOrEmpty(day.ShowName) ? item.Name : day.ShowName;
        m_Count.Value = day.Count > 1 ? $"x{day.Count}" : "";
        m_Date.Value = day.Name;
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(string.IsNullOrEmpty(day.Icon) ? item.Icon : day.Icon);
        m_Icon.Owner.Scale = new(day.IconScale > 0 ? day.IconScale : 1);
        m_Mask.SetActive(received);
        m_Glow.SetActive(valuable && !today);
        m_Button.SetActive(today && !received);
        m_Ahead.SetActive(!today && !received);
        m_TipControl.SetTips(item.Description, item.Name);
    }

    public void OnClick() => Owner.GetAbove<LoginAwardUI>()!.ReceiveAward();
}
