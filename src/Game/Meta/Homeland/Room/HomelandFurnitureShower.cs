using static Game.GuideType;

namespace Game;

/// <summary>
/// Carries the piece that is being moved, with its buttons. It follows the finger freely while the piece's records and the marked cells
/// snap to the grid; let go, it glides to the last place where the piece may stand.
/// </summary>
public class HomelandFurnitureShower : Component
{
    const float c_GlideSpeed = 2000, c_ShortestGlide = .1f, c_LongestGlide = .3f, c_SmallestHandle = 150;

    public HomelandController m_Room;
    public SceneObject m_ItemParent, m_Buttons, m_InverseButton, m_CancelButton;

    /// <summary>Takes the place of the cancel button, and says why.</summary>
    public SceneObject m_CanNotCancelButton;
    public HomelandFurnitureShowerDrager m_Drager;
    public AudioItem m_LiftSound, m_PutSound;

    [NonSerialized] public HomelandFurnitureItem? m_Item;
    [NonSerialized] public VoidCallback? OnShowShower, OnHideShower;

    HomelandGridManager m_HomelandGridManager = null!;
    Vector3 m_FirstCanSetLocalPosition, m_LastCanSetLocalPosition, m_StartPosition;
    Vector2 m_StartPointerPosition;
    bool m_FirstCanSetInvese, isDraging, isDragEndAnim;

    public static HomelandFurnitureShower? Inst => HomelandController.Inst?.m_FurnitureShower;

    public bool IsBusy => isDraging || isDragEndAnim;

    public void Show(bool value)
    {
        Owner.SetActive(value);
        SoundManager.PlayOnce(value ? m_LiftSound : null);
        if (value) NewPlayerGuideManager.Finish(Homeland2_PutFurniture, Homeland2_PutFurniture2);
        (value ? OnShowShower : OnHideShower).Raise();
    }

    public void SetInfo(HomelandFurnitureItem item, HomelandGridManager homelandGridManager, bool isFirst)
    {
        (m_Item, m_HomelandGridManager) = (item, homelandGridManager);
        if (isFirst) (m_FirstCanSetLocalPosition, m_LastCanSetLocalPosition, m_FirstCanSetInvese) =
            (Owner.LocalPosition, Owner.LocalPosition, item.m_Info.m_Inversed);
        m_InverseButton.SetActive(item.Row.Type != FurnitureType.WallDeco);
        item.MoveInto(m_ItemParent, m_ItemParent.Position);
        item.SetInfo(item.m_Info, canClicked: false);
        ResetDragerPosition();
        ShowGridArea();
    }

    /// <summary>Marks the cells where the piece would land, and moves its records there if it may.</summary>
    public bool ShowGridArea()
    {
        if (m_Item is not { m_Info: var info }) return false;
        Vector3 nearest = m_HomelandGridManager.GetNearestPosition(info, Owner.Position);
        if (!m_HomelandGridManager.AreaCanSet(nearest, nearest + info.LowestPosition - info.m_Position, out Vector3 landing, true, m_Item.Row)) return false;
        m_Item.Shift(landing - info.m_Position);
        m_LastCanSetLocalPosition = new(Owner.Parent!.ToLocal(m_HomelandGridManager.GetGridWorldPosition(info).AsVector2()), 0);
        return true;
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        if (!IsBusy) (m_StartPointerPosition, m_StartPosition, isDraging) = (pointer.In(Owner.Parent!), Owner.LocalPosition, true);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!isDraging) return;
        Owner.LocalPosition = m_StartPosition + new Vector3(pointer.In(Owner.Parent!) - m_StartPointerPosition, 0);
        Follow();
    }

    public void OnPointerUp() => isDraging = false;

    public void OnEndDrag()
    {
        NewPlayerGuideManager.Finish(Homeland2_PutFurniture_2);
        AutoResetWorldPosition(firstPosition: false);
    }

    /// <summary>Glides to the last place where the piece may stand, or back to where it was picked up.</summary>
    public void AutoResetWorldPosition(bool firstPosition)
    {
        if (IsBusy || m_Item == null) return;
        if (firstPosition && HomelandGridManager.Stands(m_Item.Row) && m_Item.m_Info.m_Inversed != m_FirstCanSetInvese) m_Item.Inverse();
        ResetDragerPosition();
        Vector3 target = firstPosition ? m_FirstCanSetLocalPosition : m_LastCanSetLocalPosition;
        isDragEndAnim = true;
        m_Room.DragSwitch(false);
        float seconds = Math.Clamp(Vector3.Distance(Owner.LocalPosition, target) / c_GlideSpeed, c_ShortestGlide, c_LongestGlide);
        this.Animate(Owner.LocalPosition, target, seconds, place =>
        {
            Owner.LocalPosition = place;
            Follow();
        }).OnComplete(EndGlide);
    }

    public void OnInverseClicked()
    {
        if (IsBusy || m_Item == null || m_Item.Row.Type == FurnitureType.WallDeco) return;
        m_Item.Inverse();
        if (!ShowGridArea())
        {
            m_Item.Inverse();
            ShowGridArea();
            UILobby.Current?.ShowTips(Localization.TipsNoMoreRoom);
        }
        AutoResetWorldPosition(firstPosition: false);
    }

    public void OnReturnClicked() => AutoResetWorldPosition(firstPosition: true);
    public void OnConfirmClicked() => Confirm();
    public void OnCanNotCancelClicked() => UILobby.Current?.ShowTips(Localization.CanNotCancelInThisMode);

    /// <summary>Takes the piece out of the room. Picking it up was the step that can be taken back.</summary>
    public void OnCancelClicked()
    {
        if (!IsBusy && m_Room is { IsEditorMode: true, IsPreviewMode: false }) DestoryItem();
    }

    public void ShowCancelButton(bool value)
    {
        m_CancelButton.SetActive(value);
        m_CanNotCancelButton.SetActive(!value);
    }

    /// <summary>Puts the piece down; not while it is dragged or glides.</summary>
    public bool Confirm()
    {
        if (IsBusy || !m_Room.IsEditorMode || m_Item is not { } piece) return false;
        m_Item = null;
        m_Room.SetFurniture(piece, resetTime: true, record: true);
        NewPlayerGuideManager.Finish(Homeland2_PutFurniture_2, Homeland2_PutFurniture_3, Homeland2_PutFurniture2_2);
        piece.Bounce();
        SoundManager.PlayOnce(m_PutSound);
        Show(false);
        return true;
    }

    public void DestoryItem()
    {
        if (m_Item == null) return;
        Tweens.Kill(this);
        EndGlide();
        m_HomelandGridManager.ClearShow();
        m_Item.Owner.Destroy();
        m_Item = null;
        Show(false);
    }

    /// <summary>The buttons keep their size on the screen.</summary>
    public void FitButtons(float zoom) => m_Buttons.Scale = new(1 / zoom);

    /// <summary>The release of a press that is held now will never be heard.</summary>
    protected override void OnDisabled() => isDraging = false;

    /// <summary>The handle covers the picture, and the buttons stand above it.</summary>
    void ResetDragerPosition()
    {
        SceneObject picture = m_Item!.m_Image.Owner;
        Vector2 middle = (picture.AnchoredPosition + picture.Center) * m_Item.Owner.Scale.AsVector2();
        (m_Drager.Owner.AnchoredPosition, m_Drager.Owner.Size) = (middle, Vector2.Max(picture.Size, new(c_SmallestHandle)));
        float stacked = m_Item.m_Funitures.Select(static piece => piece.Row.Z).DefaultIfEmpty().Max() * HomelandController.m_HeightPace;
        m_Buttons.AnchoredPosition = middle + new Vector2(0, m_Drager.Owner.Size.Y / 2 + stacked);
    }

    /// <summary>What crosses the corner between the walls hangs on the other one, mirrored.</summary>
    void Follow()
    {
        bool left = Owner.Position.X < m_Room.m_HomelandObj.Position.X;
        if (m_Item is not { Row.Type: FurnitureType.WallDeco } || left != m_Item.m_Info.m_Inversed)
        {
            ShowGridArea();
            return;
        }
        m_HomelandGridManager.ClearShow();
        m_Item.Inverse();
        SetInfo(m_Item, left ? m_Room.m_LeftWallGridManager : m_Room.m_RightWallGridManager, isFirst: false);
    }

    void EndGlide()
    {
        isDragEndAnim = false;
        m_Room.DragSwitch(true);
    }
}
