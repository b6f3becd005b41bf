/*
 * Swaps textures each time the component is enabled, so a change of event or season while it stays
 * enabled shows only after the next enabling. RunningEvent yields the index into the three skin
 * lists, while the season's index, 0 or 1, picks from the pendant lists. Replace puts a texture
 * into one state's slot of an image.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Picks the art of the skin event that is running, and of the season's pendants.</summary>
[Unused("A general part that no template needs so far.")]
public class AutoChangeOnTime : Component
{
    const int UPFRAME_INDEX = 0;
    const int DOWNFRAME_INDEX = 1;
    const int SKINEVOLUTION_INDEX = 2;
    const int c_SkinSlot = 1;
    const int c_PendantSlot = 3;

    public UIStateRawImage? m_UIStateRawImage;
    public RawImage? m_RawImage2;
    public UIStateRawImage? m_UIStateRawImage3;
    public RawImage? m_RawImage3;

    /// <summary>One for each of the three skin events.</summary>
    public List<Texture> m_RawImageList = [];
    public List<Texture> m_RateList = [];
    public List<Texture> m_BgList = [];

    /// <summary>Before the seasons change, and after.</summary>
    public List<Texture> m_PendantRawImageList = [];
    public List<Texture> m_PendantRawImage2List = [];

    protected override void OnEnabled()
    {
        // Index 0 is a running event too; only null, when no event runs, leaves the skin art as it
        // was.
        if (RunningEvent() is { } skins)
        {
            Replace(m_UIStateRawImage, c_SkinSlot, m_RawImageList.ElementAtOrDefault(skins));
            m_RawImage2?.Texture = m_RateList.ElementAtOrDefault(skins);
            Replace(m_UIStateRawImage3, c_SkinSlot, m_BgList.ElementAtOrDefault(skins));
        }
        int pendants = UtcTimeStamp.Now < CrossSeasonTime ? 0 : 1;
        Replace(m_UIStateRawImage, c_PendantSlot, m_PendantRawImageList.ElementAtOrDefault(pendants));
        m_RawImage3?.Texture = m_PendantRawImage2List.ElementAtOrDefault(pendants);
    }

    /// <summary>
    /// Where events overlap, the first check that holds wins.
    /// </summary>
    static int? RunningEvent()
    {
        if (IsDuringActivity(Settings?.upFrameTime)) return UPFRAME_INDEX;
        if (IsDuringActivity(Settings?.downFrameTime)) return DOWNFRAME_INDEX;
        return IsDuringActivity(Settings?.skinEvolutionActivityTime) ? SKINEVOLUTION_INDEX : null;
    }

    static void Replace(UIStateRawImage? image, int slot, Texture? texture)
    {
        // The pendant slot is 3, so an image with fewer than four sprites keeps its pendant art.
        if (image == null || slot >= image.m_Sprites.Count) return;
        image.m_Sprites[slot] = texture!;
        if (image.State == slot) image.m_Image?.Texture = texture;
    }
}
