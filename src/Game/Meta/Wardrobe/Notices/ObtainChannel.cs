using GameMessages;

namespace Game;

/// <summary>Lists where a thing can be had, each way with a button that leads there.</summary>
public class ObtainChannel : Component, IConfirmDialog, IExample
{
    const int c_Evolution = 6, c_LeastHeight = 464;

    public Text m_Title, m_Name, m_Desc;
    public Image m_Icon;
    public SceneObject m_Content;
    public ObtainChannelItem m_Row;
    public int m_ItemHeigth = 130;

    /// <summary>More rows are scrolled, so that the popup fits the lowest screen.</summary>
    public int m_MostRows = 3;

    string? m_UsualTitle;

    /// <summary>Opens it, still to be filled.</summary>
    public static ObtainChannel? Show() => UILobby.Show<ObtainChannel>(Templates.Find(nameof(ObtainChannel)));

    public static bool CanEvoluton(int itemID) => LocalResources.m_SkinEvolutionTable.Find(row => row.ItemId == itemID) is { IsOpen: true };

    /// <summary>The data is a group of ways, the second an item.</summary>
    public void ShowConfirmInfo(Confirmation info)
    {
        int id = info.Data is ObtainChannelType type ? (int)type : info.Data as int? ?? 0;
        ObtainChannelInfo? group = LocalResources.m_ObtainChannelTable.Find(id);
        ShowObtainChannelInfo(group?.Obtains ?? [], info.Data2 as int? ?? 0, null);
        if (group != null) m_Title.Value = group.Title;
    }

    /// <param name="channels">Rows of the table of ways.</param>
    /// <param name="dropItemId">What is wanted.</param>
    /// <param name="onJump">Called when the player takes a way, before it opens.</param>
    public void ShowObtainChannelInfo(int[] channels, int dropItemId, VoidCallback? onJump)
    {
        DropItem item = LocalResources.DropItemTable.Get(dropItemId);
        // The tips of a skin count what is collected of its family.
        int collected = LocalPlayerDatabase.CollectSkinsOwnedOfResidence(LocalResources.SkinTable.Get(item.TypeId).ResidenceID, null);
        Draw(channels, item.Name, item.Icon, StringUtility.Format(item.Tips, collected), LocalResources.DropItemTable.Find(dropItemId), onJump, CanEvoluton(dropItemId));
    }

    /// <summary>For a kind of thing, which is no item.</summary>
    public void ShowObtainChannelInfo(int[] channels, string name, string icon, string desc) => Draw(channels, name, icon, desc, null, null, canEvolve: true);

    void Draw(int[] channels, string name, string icon, string desc, DropItem? item, VoidCallback? onJump, bool canEvolve)
    {
        m_Title.Value = m_UsualTitle ??= m_Title.Value;
        (m_Name.Value, m_Desc.Value) = (name, desc);
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(icon == "" ? "search" : icon);
        ObtainChannelItemInfo[] ways = [.. channels.Where(id => canEvolve || id != c_Evolution)
            .Select(static id => LocalResources.m_ObtainChannelItemTable.Find(id)).OfType<ObtainChannelItemInfo>().Where(way => Brings(way, item))];
        m_Content.Fill(m_Row, ways, (row, way) => row.SetData(way, item, onJump));
        Owner.Size = Owner.Size with { Y = c_LeastHeight + m_ItemHeigth * Math.Clamp(ways.Length - 1, 0, m_MostRows - 1) };
    }

    /// <summary>Not every skin is in the capsules.</summary>
    static bool Brings(ObtainChannelItemInfo way, DropItem? item) => way.Module != OpenModuleType.LuckyToy || item is not { Type: DropItemType.Skin, TypeId: var skin }
        || LocalResources.LuckyToyTable.Exists(machine => machine.SkinArray.Contains(skin));

    void IExample.ShowExample() => ShowObtainChannelInfo([9, 7, 8], 4201, null);
}
