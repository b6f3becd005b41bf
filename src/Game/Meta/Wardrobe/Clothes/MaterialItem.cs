/*
 * Shows how much of one material the player holds against what is needed, and keeps the material
 * so that a press can open its sources. SetInfo has to run before OnClicked, which reads what it
 * stored.
 */
namespace Game;

/// <summary>A material of a cloth, and whether there is enough of it. Pressed, it tells where to get more.</summary>
public class MaterialItem : Component
{
    public Image m_Icon, m_Frame;
    public Text m_Count;
    public Text? m_ItemName;
    public Color m_EnoughColor, m_NotEnoughColor;
    public float m_NotEnoughAlpha = .39f;

    DropItem m_Material;
    VoidCallback? m_OnJumpToModule;

    public void SetInfo(int materialID, int needed, VoidCallback? onJumpToModule)
    {
        (m_Material, m_OnJumpToModule) = (LocalResources.DropItemTable.Get(materialID), onJumpToModule);
        int held = ClothManager.MaterialsHeld(materialID);
        (m_Icon.Sprite, m_Frame.Sprite) = (SpriteSource.Inst.FindSprite(m_Material.Icon), SpriteSource.Inst.FindSprite(m_Material.Frame));
        // Exactly enough counts as enough: 5/5 is opaque, 4/5 is faded. Alpha is written in both
        // cases, so a cell that is filled again doesn't stay faded.
        m_Icon.Color = m_Icon.Color.WithAlpha(held < needed ? m_NotEnoughAlpha : 1);
        m_ItemName?.Value = m_Material.Name;
        (m_Count.Value, m_Count.Color) = ($"{held}/{needed}", held < needed ? m_NotEnoughColor : m_EnoughColor);
    }

    public void OnClicked() => ObtainChannel.Show()?.ShowObtainChannelInfo(m_Material.ObtainChannel, m_Material.Id, m_OnJumpToModule);
}
