/*
 * Shows up to four running matches that pass the drop-down's filter. TryRefreshWitnessList asks
 * for a new list when the old one has aged beyond m_RefreshInterval, and otherwise only has
 * RefreshUI draw again. When a new list arrives, OnWitnessListChanged notes the time and sets
 * m_FindTop, so that the first drawing keeps the leading entries in front. RefreshUI filters,
 * shuffles and fills cards from the pool in m_Items.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A few of the running matches, to watch. Between two lists from the servers it only draws others from the last.</summary>
public class WitnessUI : UIEventListener, IExample
{
    /// <summary>
    /// Of a new list the first c_Top entries that pass the filter keep their places; the others are
    /// drawn by lot.
    /// </summary>
    const int c_Shown = 4, c_Top = 2;

    /// <summary>The options of the drop-down.</summary>
    enum Filter { All, Single, Team, Royale, Competition, Guilds }

    public WitnessItem m_WitnessItemPrefab, m_UnionWitnessItemPrefab;
    public SceneObject m_Container;

    /// <summary>Stands below a picture, which comes and goes with it.</summary>
    public Text m_NoWitnessTip;
    public Dropdown m_DropDown;

    /// <summary>Seconds for which a list is good, unless the settings say otherwise.</summary>
    public int m_RefreshInterval = 60;

    /// <summary>
    /// A pool: cards are hidden and reused, not destroyed.
    /// </summary>
    readonly List<WitnessItem> m_Items = [];
    /// <summary>
    /// Starts at 0, so the first opening finds the list too old and asks for one.
    /// </summary>
    int m_LastRefreshTime;
    bool m_FindTop;

    IEnumerable<ExampleState> IExample.States =>
        [new("guilds", () => m_DropDown.Value = (int)Filter.Guilds, "UnionMatch:1"),
            new("empty", () => m_DropDown.Value = (int)Filter.Competition, "Carnival")];

    /// <param name="param">The option of the drop-down, from 1.</param>
    public override void OnEnterUI(int param)
    {
        if (Settings is { queryWitnessInterval: not 0 } settings) m_RefreshInterval = settings.queryWitnessInterval;
        Opening.Listen(ref LocalPlayerDatabase.OnWitnessListChanged, OnWitnessListChanged);
        // Option n stands at index n - 1: 6 selects Guilds at index 5, while 0 or a number beyond
        // the options selects All.
        m_DropDown.SetSilently(param >= 1 && param <= m_DropDown.Options.Count ? param - 1 : 0);
        TryRefreshWitnessList();
    }

    public void TryRefreshWitnessList()
    {
        if (UtcTimeStamp.Now - m_LastRefreshTime > m_RefreshInterval) RefreshWitnessList();
        else this.DrawSoon(RefreshUI);
    }

    public void OnChangeClicked()
    {
        TryRefreshWitnessList();
        // The tip is active only when the last drawing found no match.
        if (m_NoWitnessTip.Owner.Active) UILobby.Current?.ShowTips(m_NoWitnessTip.Value);
    }

    static bool Keeps(Filter filter, WitnessItemInfo entry) => filter switch
    {
        Filter.Single => entry.battleType == GamePlayMode.SINGLE,
        Filter.Team => entry.battleType == GamePlayMode.TEAM,
        Filter.Royale => entry.battleType == GamePlayMode.BATTLEROYALE,
        Filter.Competition => entry.specType == (int)SpecialGameType.OFFICIAL_COMPITITION,
        Filter.Guilds => entry is { battleType: GamePlayMode.UNIONMATCH, unionBaseInfo: not null },
        _ => true,
    };

    void OnWitnessListChanged()
    {
        (m_FindTop, m_LastRefreshTime) = (true, UtcTimeStamp.Now);
        this.DrawSoon(RefreshUI);
    }

    void RefreshUI()
    {
        if (WitnessList?.witnessList is not { } all) return;
        var filter = (Filter)m_DropDown.Value;
        // FindAll returns a new array, so the shuffle leaves the order of the shared list alone.
        WitnessItemInfo[] kept = Array.FindAll(all, entry => Keeps(filter, entry));
        // With ten entries from a new list, 0 and 1 stay and 2 to 9 are shuffled. The Min keeps
        // the start within the array when fewer than two are left.
        Chance.Source.Shuffle(kept.AsSpan(m_FindTop ? Math.Min(c_Top, kept.Length) : 0));
        // Cleared after one drawing, so that the next one from the same list shuffles all entries
        // and brings up others.
        m_FindTop = false;
        // All cards must be hidden first, because GetWitnessIns takes only hidden ones.
        foreach (WitnessItem item in m_Items) item.Owner.SetActive(false);
        foreach (WitnessItemInfo entry in kept.Take(c_Shown))
            GetWitnessIns(entry is { battleType: GamePlayMode.UNIONMATCH, unionData: not null }).SetInfo(entry);
        // On the Sunday of a guild contest that has no champion yet, an empty guild list gets a
        // tip of its own.
        bool undecided = filter == Filter.Guilds && Settings?.umTime?.Day == ContestDay.Sunday && UmBasicInfo is { hasChampion: false };
        m_NoWitnessTip.Value = undecided ? Localization.TipsUMNoWitness : Localization.TipsNoWitness;
        m_NoWitnessTip.Owner.Parent!.SetActive(kept.Length == 0);
    }

    /// <summary>A card of this kind, shown after the others.</summary>
    WitnessItem GetWitnessIns(bool isUnion)
    {
        // The kind must match too, as the two prefabs have different parts and fill them
        // differently.
        WitnessItem? item = m_Items.Find(item => !item.Owner.ActiveSelf && item is UnionWitnessItem == isUnion);
        if (item == null) m_Items.Add(item = (isUnion ? m_UnionWitnessItemPrefab : m_WitnessItemPrefab).Copy(m_Container));
        // Moves a reused card to the end; otherwise it would keep its old place and the cards
        // would not follow the order of the entries.
        item.Owner.SiblingIndex = m_Items.Count - 1;
        item.Owner.SetActive(true);
        return item;
    }
}
