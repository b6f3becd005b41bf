using Engine;
using Game;

namespace Tests;

/// <summary>Sees what the player is shown from now on: items, words, and the screens on top.</summary>
sealed class Witness
{
    /// <summary>Tiles and texts that come up grow from nothing, or fade in.</summary>
    const float c_Readable = .1f;

    /// <summary>What shows offers among other things tells nobody of a prize twice.</summary>
    readonly string? m_Origin = UILobby.Current?.Top?.Owner.Name;

    readonly HashSet<(DropItemUI, int)> m_OldTiles = [.. Scenes.GetAll<DropItemUI>().Select(static tile => (tile, tile.m_ItemID))];
    readonly HashSet<(Text, string)> m_OldTexts = [.. Scenes.GetAll<Text>().Select(static text => (text, text.Value))];
    readonly HashSet<string> m_Words = [];
    readonly HashSet<(int Item, string Screen)> m_Items = [];

    /// <summary>All that have been on top.</summary>
    public SortedSet<string> Screens { get; } = new(StringComparer.Ordinal);

    public void Look()
    {
        UILobby? lobby = UILobby.Current;
        if (lobby?.Top?.Owner is { } top)
        {
            Screens.Add(top.Name);
            Read(top);
        }
        if (lobby?.m_TipsBox?.Owner is { } tips) Read(tips);
    }

    /// <summary>Whether the player has seen an item's tile, or read its name.</summary>
    public bool Knows(int item) => m_Items.Any(told => told.Item == item) || m_Words.Any(line => line.Contains(LocalResources.DropItemTable.Get(item).Name));

    /// <summary>On how many further screens an item's tile was seen. A new look has a page of its own besides.</summary>
    public int TimesTold(int item) => m_Items.Count(told => told.Item == item && told.Screen != m_Origin
        && told.Screen is not (nameof(CommonHangWidgetPopupUI) or nameof(GainNewRoleUI)));

    void Read(SceneObject place)
    {
        foreach (DropItemUI tile in place.GetAllBelow<DropItemUI>())
            if (!m_OldTiles.Contains((tile, tile.m_ItemID)) && IsReadable(tile)) m_Items.Add((tile.m_ItemID, place.Name));
        foreach (Text text in place.GetAllBelow<Text>())
            if (text.Value.Length > 1 && !m_OldTexts.Contains((text, text.Value)) && IsReadable(text)) m_Words.Add(text.Value);
    }

    static bool IsReadable(Component thing)
    {
        for (SceneObject? at = thing.Owner; at != null; at = at.Parent)
            if (at.Get<CanvasGroup>() is { Running: true, Alpha: < c_Readable }) return false;
        return Math.Abs(thing.Owner.World.GetDeterminant()) > c_Readable;
    }
}
