/*
 * Fills a fan's row on top of what PlayerRow draws: the new mark, the latest interaction and the
 * space status. SocialUI_FansItemTemplate passes it the data of a list row.
 */
using GameMessages;
using LightUI;

namespace Game;

/// <summary>A row of those who follow the player, with what last happened between the two.</summary>
public class FansItem : PlayerRow
{
    public SceneObject m_NewStatus;
    public Text m_InteractiveText, m_InteractiveTtime;

    FansData m_Entry = new();
    int m_Index;

    protected override int FanIndex => m_Index;

    public void SetInfo(FansData entry, int index)
    {
        (m_Entry, m_Index) = (entry, index);
        // Show redraws at once, and RefreshUI reads both the entry and FanIndex, so they are set
        // before it.
        Show(entry.roleID, entry.publicInfos);
    }

    public void OnInteractiveButtonClicked() => SocialUI.Inst?.ShowInteractiveListUI(m_ID);

    protected override void RefreshUI()
    {
        base.RefreshUI();
        m_NewStatus.SetActive(m_Entry.newState != 0);
        // A text here implies that there is an action, so its time stamp is read only then;
        // otherwise the date stays blank.
        string? latest = Describe(m_Entry.actions);
        m_InteractiveText.Value = latest ?? Localization.NotInteractive;
        m_InteractiveTtime.Value = latest == null ? "" : UITimeText.FormatDate(m_Entry.actions.timeStamp, true);
        ShowSpace(m_Entry.spaceStatus);
    }
}

public class SocialUI_FansItemTemplate
{
    public FansItem m_FansItemTemplate;

    public void Bind(CommonDataCollection args) => m_FansItemTemplate.SetInfo(args.Get<FansData>("entry"), args.Get<int>("index"));
}
