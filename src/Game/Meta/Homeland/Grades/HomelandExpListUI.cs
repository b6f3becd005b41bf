/*
 * Shows the changes of the home's experience as a scrolling list. The list component asks the
 * server for a range of entries and wraps each answer into rows under the key "Info"; the item
 * template reads that key back and lays the entry out by what caused it.
 */
using GameMessages;
using LightUI;

namespace Game;

/// <summary>What brought the home its experience lately, fetched while the player scrolls.</summary>
public class HomelandExpListUI : Component
{
    public UIDataScrollView m_DataScrollView;

    /// <summary>
    /// The key "Info" has to match the one that Bind reads, else the rows stay unbound.
    /// </summary>
    protected override void OnEnabled() => m_DataScrollView.Load(static (start, end) => new HttpRequestHomelandDeluxeChangeList { start = start, end = end },
        static answer => CommonDataCollection.Rows("Info", answer.changeList));
}

public class HomelandExpListItem_ItemTemplate
{
    public enum Source { ItemIcon, HeadItem, None }

    const int c_ByItem = 1, c_ByPlayer = 2;

    public Text m_Text01, m_Text02, m_Text03, m_Time, m_TargetText;

    public UIState<Source> m_ShowState;
    public HeadItem m_HeadItem;
    public Image m_ItemIcon;

    public void Bind(CommonDataCollection args)
    {
        if (args.Get<HomelandExpChangeInfo?>("Info") is not { } change) return;
        HomelandActionTableInfo action = LocalResources.HomelandActionTable.Get(change.id);
        m_Text01.Value = action.Desc1;
        m_Text02.Value = action.Desc2;
        // Emptied first, since the branches below fill these only for a player or an item, and a
        // reused row would keep the old words.
        m_Text03.Value = m_TargetText.Value = "";
        // A server stamp slightly ahead of the local clock would give a negative age, so it is
        // held at 0.
        m_Time.Value = UITimeText.GetFormatTimeShort(Math.Max(UtcTimeStamp.Now - change.timeStamp, 0), true);
        m_ShowState.State = change.id switch { c_ByItem => Source.ItemIcon, c_ByPlayer => Source.HeadItem, _ => Source.None };
        if (change.id == c_ByPlayer)
        {
            m_HeadItem.SetInfo(change.playerID, change.publicInfo);
            m_TargetText.Value = change.publicInfo?.name;
            m_Text03.Value = StringUtility.Format(Localization.HomelandExpGain, change.value);
        }
        else if (change.id == c_ByItem)
        {
            DropItem? thing = LocalResources.DropItemTable.Find(change.itemID);
            // An item that the table doesn't know gets the "home" icon and no name, but its gain
            // is still shown.
            m_ItemIcon.Sprite = SpriteSource.Inst.FindSprite(thing?.Icon ?? "home");
            m_TargetText.Value = thing == null ? "" : $"{thing.Name}x{change.itemCount}";
            m_Text02.Value = "";
            m_Text03.Value = $"{Localization.Deluxe}+{change.value}";
        }
    }
}
