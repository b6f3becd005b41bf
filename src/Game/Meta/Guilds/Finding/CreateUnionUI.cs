/*
 * Founds a guild from a name, a notice and a crest, and pays for it in diamonds. The crest comes
 * back from ChangeUnionIconUI through OnChangeUnionIcon, and the form keeps only its index, which
 * is sent as text.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The form that founds a guild, beside the banner that it will have.</summary>
public class CreateUnionUI : UIEventListener
{
    public Image m_UnionIcon;
    public Text m_BannerName, m_Price;
    public InputField m_UnionNameField, m_UnionNoticeField;
    public ChangeUnionIconUI m_ChangeUnionIconUI;
    public int m_NeedDiamonds = GuildSigns.FoundingPrice;

    /// <summary>
    /// OnEnterUI doesn't reset it, so a crest chosen earlier is still chosen when the form opens
    /// again.
    /// </summary>
    int m_DefaultIconIndex;

    /// <summary>What is written stays until the page is closed, also on the way to the store.</summary>
    public override void OnEnterUI(int param)
    {
        m_UnionNameField.Value = "";
        m_UnionNoticeField.Value = Localization.TipsUnionNotice;
        m_Price.Value = $"{m_NeedDiamonds} 创建";
        ShowName();
    }

    public void OnClickChangeIcon() => UILobby.Show<ChangeUnionIconUI>(m_ChangeUnionIconUI.Owner)?.Choose(m_DefaultIconIndex, OnChangeUnionIcon);

    public void OnChangeUnionIcon(int index) => (m_DefaultIconIndex, m_UnionIcon.Sprite) = (index, GuildSigns.Crest($"{index}"));

    /// <summary>
    /// The fallback is for the banner only: OnClickCreateUnion reads the field itself, so an empty
    /// name is never sent as this text.
    /// </summary>
    public void ShowName() => m_BannerName.Value = m_UnionNameField.Value.Trim() is { Length: > 0 } name ? name : "我的公会";

    public void OnClickCreateUnion()
    {
        string name = m_UnionNameField.Value.Trim();
        if (!GameSettings.ValidateName(name) || PlayerInfo is not { } me || !ConfirmCtrl.IsDiamondEnough(me.diamonds, m_NeedDiamonds)) return;
        UIScope shown = this.WhileShown();
        shown.OnceForPlayer(new HttpRequestCreateUnion { icon = $"{m_DefaultIconIndex}", name = name, notice = m_UnionNoticeField.Value.Trim() }, _ =>
        {
            // Taken when the answer arrives, before the refresh. A player who has left the form by
            // then still gets the tip, but isn't pulled away to the guild's page.
            bool hasLeft = shown.Ended;
            Debugger.Log("Create Union Success");
            DataAnalytics.Buy("CreateUnion", 1, m_NeedDiamonds);
            RefreshPlayerInfo(() =>
            {
                UILobby.Current?.ShowTips(Localization.TipsCreateUnionSuccess);
                if (hasLeft) return;
                UILobby.Current?.GoHome(true);
                UnionUI.Open(0, 0);
            });
        });
    }
}

/// <summary>
/// Keeps its index so that a press can report it to the chooser above, which refills the rows and
/// so moves the mark.
/// </summary>
public class UnionIconItem : Component
{
    public Image m_Crest;
    public SceneObject m_Chosen;

    int m_UnionIconIdx;

    public void SetInfo(int index, bool chosen)
    {
        (m_UnionIconIdx, m_Crest.Sprite) = (index, GuildSigns.Crest($"{index}"));
        m_Chosen.SetActive(chosen);
    }

    public void OnClick() => Owner.GetAbove<ChangeUnionIconUI>()!.SelectUnionIcon(m_UnionIconIdx);
}
