/*
 * Recolours the image of the lobby's m_Dimmer on enabling, and on disabling puts back the colour
 * it saved then.
 */
namespace Game;

/// <summary>While it is shown, the dimmer has another colour.</summary>
public class UIDimmerColor : Component
{
    public Color m_DimmerColor;
    [NonSerialized] public Color m_OriginalColor;
    Image? m_Image;

    protected override void OnEnabled()
    {
        m_Image = UILobby.Current?.m_Dimmer?.Get<Image>();
        if (!m_Image.Alive()) return;
        m_OriginalColor = m_Image.Color;
        m_Image.Color = m_DimmerColor;
    }

    protected override void OnDisabled()
    {
        // Null when enabling found no lobby or dimmer; then nothing is restored.
        m_Image?.Color = m_OriginalColor;
    }
}
