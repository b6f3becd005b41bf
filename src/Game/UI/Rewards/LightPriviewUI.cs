/*
 * Fills a dialog with one item, which comes either as the data of a confirmation or straight
 * through UpdateContent. UpdateContent sets pictures and description first, then branches on the
 * item's type, and a branch may replace or format that description. Each branch ends in Show,
 * which sets the ownership status, the charm bonus and the choice between snake and large picture.
 * The examples take the same path with items from the drop table.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Presents an item: its picture and description, and a look on a snake that moves.</summary>
public class LightPriviewUI : Component, IConfirmDialog, IExample
{
    public DropItemUI m_DropItemUI;
    public Text m_DescText, m_CharmValueTxt, m_ProgressText;
    public Image m_ProgressValue;
    public SceneObject m_CharmValue;

    /// <summary>None for what is no look.</summary>
    public UIState<Status> m_SkinStatus;

    /// <summary>One of the two is shown: the snake, or the item's picture in large.</summary>
    public SlitherPreviewUI m_PreviewUI;
    public Image m_Picture;

    /// <summary>The first cloth that it shows makes its entrance.</summary>
    public bool m_PlayComeOnStageAnimation = true;

    public enum Status { Pieces, Owned, NotOwned, None }

    public void ShowConfirmInfo(Confirmation info)
    {
        // Data that is no DropItem leaves nothing to present, so the popup, if there is one, goes
        // back.
        if (info.Data is DropItem item) UpdateContent(item);
        else Owner.Get<UIPopup>()?.GoBack();
    }

    public void UpdateContent(DropItem item)
    {
        m_DropItemUI.SetInfo(item);
        m_Picture.Sprite = SpriteSource.Inst.FindSprite(item.Icon);
        // Only a description without line breaks goes through ContentReplace. This must come
        // before the switch, because ShowSkin formats the text set here and the pendant and cloth
        // cases may overwrite it.
        m_DescText.Value = item.Description.Contains('\n') ? item.Description : StringUtility.ContentReplace(item.Description);
        switch (item.Type)
        {
            case DropItemType.Skin or DropItemType.SkinPiece:
                ShowSkin(item, LocalResources.SkinTable.Get(item.TypeId));
                break;
            case DropItemType.HangWidget:
                HangWidgetInfo pendant = LocalResources.HangWidgetTable.Get(item.TypeId);
                if (LocalResources.SkillTable.Find(pendant.SkillID) is { } skill) m_DescText.Value = DropItemUI.OnPaper(skill.DescObtain);
                // The pendant hangs on the skin that the player wears. Without player info the
                // skin is 0, and the large picture is shown instead.
                Show(Status.None, pendant.Charm, PlayerInfo?.currentSkin?.skinID ?? 0, hangWidget: item.TypeId);
                break;
            case DropItemType.Decoration:
                DecorationInfo ornament = LocalResources.DecorationTable.Get(item.TypeId);
                Show(IsOrnamentOwned(item.TypeId) ? Status.Owned : Status.None, ornament.Charm, ornament.SkinID, decoration: item.TypeId);
                break;
            case DropItemType.Cloth:
                SkinInfo cloth = LocalResources.SkinTable.Get(item.TypeId);
                m_DescText.Value = cloth.Desc;
                Show(Status.None, cloth.Charm, item.TypeId);
                // The entrance waits until the loader hands over the cloth. The flag is cleared in
                // ComeOnStage, so without a loader it stays set.
                if (m_PlayComeOnStageAnimation) ClothLoader.Inst?.TryAcquire(item.TypeId, _ => ComeOnStage());
                break;
            default:
                Show(item.Type == DropItemType.GhostSkin && IsOwnedGhostSkin(item.Id) ? Status.Owned : Status.None, 0, 0);
                break;
        }
    }

    void ComeOnStage()
    {
        m_PreviewUI.m_SkinPreview.SlitherPreview?.SlitherBody.SlitherCloth?.ComeOnTheStage(null, playActivityEffect: true);
        m_PlayComeOnStageAnimation = false;
    }

    /// <summary>
    /// Progress is worked out only for pieces of a skin not yet owned; pieces of an owned skin get
    /// Owned, like the skin itself.
    /// </summary>
    void ShowSkin(DropItem item, SkinInfo skin)
    {
        Status status = FindSkinsOwnedItemInfo(item.TypeId) != null ? Status.Owned : Status.NotOwned;
        if (status == Status.NotOwned && item.Type == DropItemType.SkinPiece)
        {
            int pieces = PiecesOf(item.TypeId), needed = PiecesNeeded(item.TypeId);
            m_ProgressText.Value = $"{pieces} / {needed}";
            // The cast keeps the fraction: 3 of 10 pieces fill 0.3, where integer division would
            // give 0.
            m_ProgressValue.FillAmount = (float)pieces / needed;
            status = Status.Pieces;
        }
        else m_DescText.Value = StringUtility.Format(m_DescText.Value, CollectSkinsOwnedOfResidence(skin.ResidenceID, null));
        Show(status, skin.Charm, item.TypeId);
    }

    /// <summary>Without a skin there is no snake.</summary>
    void Show(Status status, int charm, int skin, int hangWidget = 0, int decoration = 0)
    {
        m_SkinStatus.State = status;
        m_CharmValue.SetActive(charm > 0);
        m_CharmValueTxt.Value = $"+{charm}";
        // The two conditions are opposites, so picture and snake are never visible together.
        m_Picture.Owner.SetActive(skin == 0);
        m_PreviewUI.Owner.SetActive(skin != 0);
        if (skin != 0) m_PreviewUI.PreviewSkins(skin, hangWidget, decoration, 0, 0, 0);
    }

    void IExample.ShowExample() => ShowExample(DropItemType.Skin);

    IEnumerable<ExampleState> IExample.States =>
    [
        new("piece", () => ShowExample(DropItemType.SkinPiece)),
        new("pendant", () => ShowExample(DropItemType.HangWidget)),
        new("ornament", () => ShowExample(DropItemType.Decoration)),
        new("cloth", () => ShowExample(DropItemType.Cloth)),
        new("money", () => ShowExample(DropItemType.Diamond)),
    ];

    void ShowExample(DropItemType type) => UpdateContent(LocalResources.DropItemTable.Last(item => item.Type == type));
}
