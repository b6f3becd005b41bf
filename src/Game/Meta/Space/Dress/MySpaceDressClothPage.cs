/*
 * Fills the collection list with one animated preview per cloth. Clothes are rows of SkinTable, so
 * a tile needs only the cloth id for its name, value, stars and snake.
 */
using GameMessages;

namespace Game;

/// <summary>The clothes that a player owns for good, each on a snake that moves.</summary>
public class MySpaceDressClothPage : MySpaceCollectionPage
{
    public MySpaceDressClothItem m_ItemPrefab;

    /// <summary>
    /// The count of the rows goes back to the base page, where 0 brings up the empty notice.
    /// </summary>
    protected override int Fill(SceneObject content, HttpResponsePlayerInfo player) =>
        content.Fill(m_ItemPrefab, ClothManager.GetForeverClothList(player), static (item, cloth) => item.SetInfo(cloth.clothID)).Count;
}

public class MySpaceDressClothItem : Component
{
    public SlitherPreviewUI m_PreviewUI;
    public ClothStars m_StarProgress;
    public Text m_CharmText, m_ClothNameText;

    public void SetInfo(int id)
    {
        SkinInfo cloth = LocalResources.SkinTable.Get(id);
        (m_CharmText.Value, m_ClothNameText.Value) = (NumberText.Of(cloth.Charm), cloth.Name);
        m_StarProgress.Show(cloth.Star);
        m_PreviewUI.PreviewSkins(id, 0, 0, 0, 0, 0);
    }
}
