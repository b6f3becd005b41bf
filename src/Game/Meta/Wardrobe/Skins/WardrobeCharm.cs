/*
 * Fills the detail panel of one skin from its row in the skin table.
 */
namespace Game;

/// <summary>All that there is to know of a skin.</summary>
public class WardrobeCharm : Component
{
    public QualityFrame m_SkinName;
    public Text m_CharmValue, m_EnterLength, m_RespawnLength, m_InfoText;
    public UIStateItem m_DexterityState;

    public void SetSkinID(int skinId)
    {
        SkinInfo skin = LocalResources.SkinTable.Get(skinId);
        m_SkinName.SetQualityAndName(skin.Name, skin.Quality);
        m_CharmValue.Value = NumberText.Of(skin.Charm);
        m_EnterLength.Value = NumberText.Of(skin.EnterLength);
        m_RespawnLength.Value = NumberText.Of(skin.RespawnLength);
        // The table's value is used as the state number directly, so the item needs a state for
        // each value that occurs there.
        m_DexterityState.State = skin.Dexterity;
        m_InfoText.Value = skin.Desc;
    }
}
