/*
 * Keeps the signs around a previewed snake in step with its head, its opacity and what the player
 * owns. Screens switch the parts and hand over callbacks through the setters. SetSkinID finds the
 * skin's offer and then calls ShowItemIcon and UpdateExpiredTime, whose counts depend on that
 * offer. OnLateFrame refreshes the time and, where no m_Badges is set, moves the badges and fades
 * the state and the shadow.
 */
namespace Game;

// What screens place around the snake. A template may leave out any of it.
public partial class SlitherPreview
{
    /// <summary>Heights in the scene; the badges follow the head sideways only.</summary>
    public float m_ShadowHeight = 1;
    public Vector2 m_StateOffset;
    /// <summary>
    /// The widths are added to the head's X, so a negative one goes to its other side; the heights
    /// are used as they are.
    /// </summary>
    public float m_NewIconWidth = 1, m_NewIconHeigth = 1, m_PromptRedPointWidth = -1, m_PromptRedPointHeigth = 1;

    /// <summary>Holds badges that stand still, and keep their size however large the snake is.</summary>
    public SceneObject? m_Badges;
    public SpriteRenderer? m_Shadow;
    public Image? m_NewIcon, m_PromptRedPoint, m_CanComposeIcon, m_ItemIcon, m_PieceProgressBar;
    public UIStateItem? m_State, m_ComposeButtonState;
    public Text? m_PieceProgressText, m_ProbationTxt, m_OwnedProbationTxt;
    public SceneObject? m_BarFX_1, m_ComposeButton, m_UniversalComposeButton, m_ComposeButton_Using, m_UniversalComposeButton_Using;
    public SceneObject? m_ExpiredTime, m_UseBtn, m_DetailBtn, m_UsingSkinEff, m_UsingOrnamentEff, m_UsingPendantEff;

    [NonSerialized] public VoidCallback? m_OnCompose, m_OnUse, m_OnDetail;

    (int Owned, int Total) m_Pieces = (-1, -1);
    double m_LastExpireUpdateTime;

    /// <summary>So many units of the screen to one of the snake.</summary>
    public void SetScale(float scale)
    {
        Owner.Scale = new Vector3(scale, scale, 1);
        // The inverse cancels the scale of the snake: at 4 the badges get 0.25. Zero is left out,
        // as it has no inverse.
        if (scale > 0) m_Badges?.Scale = new Vector3(1 / scale, 1 / scale, 1);
    }

    public void SetNewIconStatus(bool show) => m_NewIcon?.Owner.SetActive(show);
    public void Setm_CanComposeIconStatus(bool show) => m_CanComposeIcon?.Owner.SetActive(show);
    public void SetPromptRedPointStatus(bool show) => m_PromptRedPoint?.Owner.SetActive(show);

    public void OnCompose() => m_OnCompose?.Invoke();
    public void OnUse() => m_OnUse?.Invoke();
    public void OnClickDetailBtn() => m_OnDetail?.Invoke();

    public void SetSkinPieceProgress(int owned, int total)
    {
        // The pair starts at (-1, -1), so that even a first call with 0 of 0 gets through.
        if (m_Pieces == (owned, total)) return;
        m_Pieces = (owned, total);
        bool complete = owned >= total;
        // 3 of 10 fills 0.3; the Max keeps a total of 0 from being divided by.
        m_PieceProgressBar?.FillAmount = (float)owned / Math.Max(total, 1);
        m_PieceProgressText?.Value = complete ? Localization.CanSynthesis : $"{owned}/{total}";
        m_BarFX_1?.SetActive(complete);
    }

    /// <summary>3 offers to make the skin of its own pieces, 2 of universal ones.</summary>
    public void SetComposeBtnStatu(int status, VoidCallback? onCompose)
    {
        m_OnCompose = onCompose;
        m_ComposeButtonState?.State = status;
        // Needs SlitherBody, so not before OnCreated, and the skin set first, since the answer is
        // for the skin worn now. A skin owned for ever hides all four buttons whatever the status.
        bool wanted = !LocalPlayerDatabase.HasForeverOfSkin(SlitherBody.SkinID);
        m_ComposeButton?.SetActive(wanted && status == 3);
        m_ComposeButton_Using?.SetActive(wanted && status == 3);
        m_UniversalComposeButton?.SetActive(wanted && status == 2);
        m_UniversalComposeButton_Using?.SetActive(wanted && status == 2);
    }

    public void SetUseBtnStatu(bool isShow, VoidCallback? onUse)
    {
        m_OnUse = onUse;
        m_UseBtn?.SetActive(isShow);
    }

    public void SetDetailBtnStatu(bool isShow, VoidCallback? onDetail)
    {
        m_OnDetail = onDetail;
        m_DetailBtn?.SetActive(isShow);
    }

    /// <summary>How many matches or how long the player still has the skin.</summary>
    public void UpdateExpiredTime()
    {
        // Stamped here, so that a call from SetSkinID also puts off the next refresh in
        // OnLateFrame.
        m_LastExpireUpdateTime = Clock.RealTime;
        int matches = GetRemainingTimes(), seconds = GetExpiredTimeLeft();
        m_ExpiredTime?.SetActive(matches >= 1 || seconds >= 1);
        // Matches go before seconds: with 3 matches and 500 seconds left only the matches are
        // written. The seconds are used when no match is left or no Text is found.
        if (matches >= 1 && m_ExpiredTime?.GetBelow<Text>() is { } text) text.Value = StringUtility.Format(Localization.RoundTimes, matches);
        else if (seconds >= 1) m_ExpiredTime?.GetBelow<UITimeText>()?.SetTime(seconds);
    }

    public int GetRemainingTimes() => OwnedSkin?.remainingTimes ?? 0;
    public int GetExpiredTimeLeft() => OwnedSkin?.expiredTimeLeft ?? 0;

    /// <summary>
    /// Looked up afresh at each call. When it is null both counts are 0, and UpdateExpiredTime
    /// hides the time.
    /// </summary>
    GameMessages.SkinInfo? OwnedSkin => m_SkinStoreItemInfo is { } offer ? LocalPlayerDatabase.FindSkinsOwnedItemInfo(offer.skinID) : null;

    /// <summary>Each preview in the wardrobe hears of it; the one that shows the chosen skin glitters.</summary>
    void ShowPutOn(SceneObject? effect)
    {
        if (effect != null && m_SkinStoreItemInfo?.skinID == WardrobeSkinButtons.m_CurrSkinID) effect.Copy(Owner);
    }

    void ShowItemIcon(int skinID)
    {
        if (m_ItemIcon != null && LocalPlayerDatabase.FindDropItemFromTypeId(skinID, DropItemType.SkinPiece) is { } piece)
            m_ItemIcon.Sprite = SpriteSource.Inst.FindSprite(piece.Icon);
    }

    protected override void OnLateFrame()
    {
        if (SlitherBody?.m_Head is not { } head) return;
        float x = head.Position.X, opacity = SlitherBody.m_Opacity;
        Owner.Get<CanvasGroup>()?.Alpha = opacity;
        if (m_SkinStoreItemInfo != null && Clock.RealTime - m_LastExpireUpdateTime > 1) UpdateExpiredTime();
        if (m_Badges != null) return;
        Place(m_State?.Owner, x + m_StateOffset.X, m_StateOffset.Y);
        if (m_State?.ActiveSpriteRenderer is { } state) state.Color = state.Color.WithAlpha(opacity);
        Place(m_Shadow?.Owner, x, m_ShadowHeight);
        m_Shadow?.Color = m_Shadow.Color.WithAlpha(opacity);
        // With the head at 2 and the default widths, the new icon goes to 3 and the red point to
        // 1.
        Place(m_NewIcon?.Owner, x + m_NewIconWidth, m_NewIconHeigth);
        Place(m_CanComposeIcon?.Owner, x + m_NewIconWidth, m_NewIconHeigth);
        Place(m_PromptRedPoint?.Owner, x + m_PromptRedPointWidth, m_PromptRedPointHeigth);
    }

    static void Place(SceneObject? badge, float x, float y)
    {
        // A hidden badge is not moved; it catches up in a late frame after it is shown. Its depth
        // is kept.
        if (badge is { ActiveSelf: true }) badge.Position = badge.Position with { X = x, Y = y };
    }
}
