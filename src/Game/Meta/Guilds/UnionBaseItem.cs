/*
 * Shows a guild's crest and name, with a button to its page. UnionBaseItem passes the guild's ID
 * to UnionDetailButton, which searches for the guild on a press and opens UnionUI only if it is
 * found.
 */
using GameMessages;

namespace Game;

/// <summary>A guild's crest and name.</summary>
public class UnionBaseItem : Component
{
    public Image? m_UnionIcon;
    public Text? m_UnionName;
    public UnionDetailButton? m_Button;

    public void SetInfo(UnionBaseInfo? info) => SetInfo(info?.unionID ?? 0, info?.name, info?.icon);

    public void SetInfo(int unionID, string? name, string? icon)
    {
        // Name and crest are both needed. If either is missing, the item reads as having no guild
        // and its button gets 0, which disables it, even when an ID was given.
        bool known = !string.IsNullOrEmpty(name) && !string.IsNullOrEmpty(icon);
        if (m_UnionIcon != null) (m_UnionIcon.Enabled, m_UnionIcon.Sprite) = (known, GuildSigns.Crest(icon));
        m_UnionName?.Value = known ? name : Localization.NotUnion;
        m_Button?.SetInfo(known ? unionID : 0);
    }
}

/// <summary>Opens a guild's page, if the guild is still there.</summary>
public class UnionDetailButton : Component
{
    int m_UnionID;

    /// <summary>0 leads nowhere.</summary>
    public void SetInfo(int unionID) => (m_UnionID, Owner.Get<Button>()!.Enabled) = (unionID, unionID != 0);

    /// <summary>
    /// The search also brings hadSubmit, which the page needs to know whether the player has
    /// already asked to join.
    /// </summary>
    public void OnClick() => this.RenewScope().Send(new HttpRequestSearchUnion { searchUnion = $"{m_UnionID}", type = (int)SearchType.ID }, answer =>
    {
        if (answer.searchUnionInfo is [var guild, ..]) UnionUI.Open(m_UnionID, guild.hadSubmit);
        else UILobby.Current?.ShowTips(Localization.TipsSearchNoUnion);
    });
}
