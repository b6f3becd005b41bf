using System.Text.RegularExpressions;
using GameMessages;

namespace Game;

// What only some items have.
public partial class DropItemUI
{
    /// <summary>The size that effects of frames are made for.</summary>
    const float c_HeadBoxSize = 512;

    const float c_Ink = .7f;

    string? m_HeadBoxEffect;

    /// <summary>Finds the colours in tags, and what takes their place: no colour, so that the text keeps its own.</summary>
    public const string pattern = "(?<=<color=)[^>]+(?=>)", replacement = "0430097607747625";

    /// <summary>For a ground that the words' own colours aren't made for.</summary>
    public static string InColour(string text, string colour) => ColourInTag().Replace(text, colour);

    /// <summary>The words' own colours are made for dark grounds; this makes them readable on paper.</summary>
    public static string OnPaper(string text) =>
        ColourInTag().Replace(text, static tag => Color.TryParse(tag.Value, out Color colour) ? $"{Color.Lerp(Color.Black, colour, c_Ink)}" : tag.Value);

    [GeneratedRegex(pattern)]
    private static partial Regex ColourInTag();

    void ShowExchange(int exchangeID, int exchangeCount, int[]? items, int[]? counts)
    {
        m_ExtraTips?.Owner.SetActive(exchangeID == 0);
        if (!m_ItemExchange.Alive()) return;
        (m_ItemExchange.Wrap, m_ItemExchange.Value) = (true, "");
        if (exchangeID > 0)
            m_ItemExchange.Value = StringUtility.Format(Localization.AutoExchange,
                "\n" + LocalResources.DropItemTable.Get(exchangeID).Name, StringUtility.FormatAmount(exchangeCount));
        if (items != null && Array.Exists(items, ClothManager.IsClothMaterial))
        {
            m_ItemExchange.Wrap = false;
            m_ItemExchange.Value = Localization.timelimitedClothExchangeToMaterial + string.Join(',', items
                .Select((id, i) => (Id: id, Count: counts?.ElementAtOrDefault(i) ?? 0)).Where(static part => ClothManager.IsClothMaterial(part.Id))
                .Select(static part => $"{LocalResources.DropItemTable.Get(part.Id).Name}x{part.Count}"));
        }
        // An empty line would take room in a column.
        m_ItemExchange.Owner.SetActive(m_ItemExchange.Value != "");
        if (m_ItemExchange.Value != "") UILobby.Current?.ShowTips(Localization.ExchangeEnd);
    }

    /// <summary>Some frames move, with or without a picture below.</summary>
    void ShowHeadBoxEffect(DropItem? item)
    {
        HeadBoxTableInfo? box = item?.Type == DropItemType.IconBox && m_Icon.Alive() ? LocalResources.m_HeadBoxTable.Find(item.TypeId) : null;
        if ((HeadBoxType?)box?.Type is not (HeadBoxType.Effect or HeadBoxType.EffectNoImage)) box = null;
        // One that is told the same again goes on moving.
        if (box?.Effect != m_HeadBoxEffect || !m_HB_Effect_Inst.Alive())
        {
            m_HB_Effect_Inst?.Destroy();
            (m_HB_Effect_Inst, m_HeadBoxEffect) = (null, box?.Effect);
            if (box == null || new DynamicPrefab("DynamicHeadBox/" + box.Effect).gameObject is not { } template) return;
            m_HB_Effect_Inst = template.Copy(m_Icon!.Owner);
            m_HB_Effect_Inst.Scale = new((int)m_Icon.Owner.Size.X / c_HeadBoxSize);
        }
        if (box != null) m_Icon!.Enabled = (HeadBoxType)box.Type == HeadBoxType.Effect;
    }
}
