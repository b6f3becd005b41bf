/*
 * A change of skin runs through SetHeadSprite, which looks up the ids, falls back to a substitute
 * skin if it must, and hands the rows to Wear. Wear stores skin and body first, because the tail,
 * the wings' fit, the tail pipe and the skin's figure depend on them, then dresses each part in
 * turn. SetSkinID and SetBodyID filter out repeats before that.
 */
using GameMessages;

namespace Game;

/// <summary>The skin: head, body and tail.</summary>
public partial class SlitherBody
{
    protected SkinInfo? m_SkinInfo;
    protected BodyInfo? m_BodyInfo;

    /// <summary>The band of light of a boosting snake.</summary>
    protected AccelarateFXInfo? m_FXInfo;
    protected TeamType m_TeamType;

    /// <summary>0 is the body that comes with the skin.</summary>
    int m_BodyID;
    int m_SortingOrder;
    SpriteRenderer? m_HeadSprite, m_TailSprite;

    public int SkinID { get; private set; }

    /// <summary>Larger is drawn above. Between two snakes is room for the heads.</summary>
    public int SortingOrder
    {
        get => m_SortingOrder;
        set
        {
            // Without settings the value is not stored, so the same order can be set again later.
            // With an order of 20 and a skinHeadSortingOrder of 3, head and figures get 23 and the
            // tail 19.
            if (value == m_SortingOrder || LocalPlayerDatabase.Settings is not { } settings) return;
            m_SortingOrder = value;
            m_HeadSprite?.Order = value + settings.skinHeadSortingOrder;
            m_TailSprite?.Order = value - 1;
            SlitherCloth?.SortingOrder = value + settings.skinHeadSortingOrder;
            SlitherSkin?.SortingOrder = value + settings.skinHeadSortingOrder;
            UpdateSortingOrder(value);
            m_HangInstance?.SortingOrder = value;
        }
    }

    public void SetSkinID(int skinID, TeamType teamType)
    {
        if (skinID != SkinID)
        {
            (m_BodyID, SkinID) = (0, skinID);
            // A substitute may replace SkinID during this call. If skin 7 is a cloth not yet
            // loaded and 2 is worn instead, a later SetSkinID(7) sees a difference and tries
            // again.
            SetHeadSprite(skinID, 0, teamType);
        }
        else if (skinID == 0) Debugger.LogError($"SkinID Always Be 0,PlayMode:{GameRuntimeMP.PlayMode}");
    }

    public void SetBodyID(int bodyID, TeamType teamType)
    {
        if (ClothManager.IsCloth(m_SkinInfo)) bodyID = 0;
        if (bodyID == m_BodyID) return;
        m_BodyID = bodyID;
        SetHeadSprite(SkinID, bodyID, teamType);
    }

    /// <summary>Shows a snake whose looks are not known yet, and asks for them.</summary>
    public void HandleNoNameInfo()
    {
        if (m_SkinInfo != null) return;
        WearSubstitute();
        if (LocalPlayerDatabase.Settings?.noNameInfo == true) InGameNameInfoChecker.Inst?.WantNameInfo();
    }

    /// <summary>A snake that has no looks of its own still has to be seen.</summary>
    public void WearSubstitute()
    {
        if (m_SkinInfo == null) SetHeadSprite(0, 0, TeamType.None);
    }

    /// <summary>Puts a skin on. A body below 0 keeps the one that is worn.</summary>
    public virtual void SetHeadSprite(int skinID, int bodyID, TeamType teamType)
    {
        SlitherSkin?.Owner.SetActive(false);
        m_SkinInfo = LocalResources.SkinTable.Find(skinID);
        if (bodyID >= 0) m_BodyID = bodyID;
        m_TeamType = teamType;
        bool substitute = m_SkinInfo == null || ClothManager.IsCloth(m_SkinInfo) && ClothLoader.Inst?.IsClothLoaded(m_SkinInfo.ClothHeadPath) != true;
        if (substitute)
        {
            SkinID = SubstituteSkin.For(Owner.Get<Slither>(), SkinID);
            m_SkinInfo = LocalResources.SkinTable.Find(SkinID);
        }
        if (m_SkinInfo == null)
        {
            Debugger.LogError($"SkinInfo Cannot be null skinID = {skinID}");
            return;
        }
        // A substitute wears its own body even if m_BodyID is set; an id without a row falls back
        // to the skin's body too.
        Wear(m_SkinInfo, (substitute ? null : LocalResources.BodyTable.Find(m_BodyID)) ?? m_SkinInfo.BaseBodyInfo, teamType);
    }

    protected void Wear(SkinInfo skin, BodyInfo? bodyInfo, TeamType teamType)
    {
        (m_SkinInfo, m_BodyInfo) = (skin, bodyInfo);
        ShowHead(skin);
        ShowTail();
        if (m_BodyInfo is { } body)
        {
            m_DensityInterval = body.DensityInterval;
            m_PointCountOffset = body.PointCountOffset;
            m_TailPipeOffset = new Vector3(body.TailpipeOffset, 0);
            m_FXInfo = LocalResources.AccelarateFXTable.Find(body.AccelarateFXId);
            // The wings' point is a distance divided by the density, so a new body moves it: a sum
            // of 2 lands on point 4 at an interval of 0.5, on point 8 at 0.25.
            if (LocalResources.m_WingsTable.Find(m_WingID) is { } wings) FitWings(wings, body);
        }
        // Runs after m_BodyInfo is set: with no pipe of its own, or in a cloth, the snake takes
        // the pipe that this body names.
        SetTailPipeID(m_OwnTailPipeID);
        LoadSkinFigure(skin);
        UpdateMaterials(teamType);
        m_CurveDirty = true;
    }

    void ShowHead(SkinInfo skin)
    {
        m_HeadScale = Vector3.One;
        // Must come before WearCloth, or it would remove the figure just put on.
        DropFigure();
        bool cloth = ClothManager.IsCloth(skin);
        m_HeadSprite?.Enabled = !cloth && skin.HeadSpritePath != "";
        if (cloth) WearCloth(skin);
        else if (m_HeadSprite != null && skin.HeadSpritePath != "")
        {
            bool decorated = LocalResources.DecorationTable.Find(DecorationID) is { DecorationSpritePath: not "" };
            DecorationInfo decoration = LocalResources.DecorationTable.Get(DecorationID);
            m_HeadSprite.Sprite = DynamicPrefabSource.FindSprite(decorated ? decoration.DecorationSpritePath : skin.HeadSpritePath, true);
            m_HeadScale = new Vector3(decorated ? decoration.Adapt : skin.HeadAdapt, 1);
        }
    }

    void ShowTail()
    {
        if (m_TailSprite == null) return;
        bool shown = m_BodyInfo is { TailSpritePath: not "" };
        m_TailSprite.Enabled = shown;
        m_TailSprite.Sprite = shown ? DynamicPrefabSource.FindSprite(m_BodyInfo!.TailSpritePath, true) : null;
        // Place multiplies this by the width: at width 2 an adapt of (1.5, 1) gives a tail scaled
        // 3 by 2.
        if (shown) m_TailScale = new Vector3(m_BodyInfo!.TailAdapt, 1);
    }
}
