/*
 * Places, shows and fades the stick and moves the heading arrow. While a finger presses or lifts,
 * UpdateInput passes the anchor and the limited pull in pixels, which ToUnits converts before
 * anything is placed. ShowSwiper follows UpdateSwiper when the finger comes down or lifts.
 * ResetSwiperAnchor returns the stick to rest and relies on UpSetting having set m_SwiperOffset.
 */
namespace Game;

/// <summary>What the player sees of the stick.</summary>
public partial class SwipeController
{
    /// <summary>A way on the screen, in units of the control.</summary>
    Vector2 ToUnits(Vector2 pixels) => pixels / ScreenSize * Owner.Size;

    void UpdateSwiper(Params config, Vector2 delta)
    {
        if (config.m_ShowSwiper)
        {
            m_Swiper.SetActive(true);
            m_Swiper.AnchoredPosition = ToUnits(m_LastStayPos);
            m_SwiperHandle.AnchoredPosition = ToUnits(delta);
        }
        else if (!config.m_ShowSwiperOnUp) m_Swiper.SetActive(false);
    }

    /// <summary>The stick appears, or fades away.</summary>
    void ShowSwiper(bool appears, bool fades, Params config)
    {
        // The caller swaps the two flags between touch down and lift. If both are set, appearing
        // wins.
        if (!appears && !fades) return;
        // A fade still running would dim the stick again and finally deactivate it.
        m_Fading.Kill();
        if (appears)
        {
            m_Swiper.SetActive(true);
            m_SwiperAlpha.Alpha = 1;
        }
        else m_Fading = m_SwiperAlpha.FadeTo(0, config.m_TweenSwiperDuration).OnComplete(() => m_Swiper.SetActive(false));
    }

    void ResetSwiperAnchor()
    {
        m_CurrentConfigIndex = (int)GameSettings.Inst.SwiperType;
        if (Config is not { } config) return;
        m_XBorder = config.m_XBorder;
        m_Fading.Kill();
        m_Swiper.SetActive(config.m_ShowSwiper || config.m_ShowSwiperOnUp);
        m_SwiperHandle.AnchoredPosition = Vector2.Zero;
        m_Swiper.AnchoredPosition = m_SwiperOffset;
        m_SwiperAlpha.Alpha = 1;
    }

    void UpdateArrow(Params config, Vector2 delta)
    {
        m_Arrow.SetActive(config.m_ShowArrow);
        if (!config.m_ShowArrow) return;
        const float FromHead = 100;
        // The head's radius sets the shortest reach: a share of 0.05 with factor 1 gives 5 units.
        Vector2 way = MathUtility.ClampMagnitudeMin(ToUnits(delta * config.m_ArrowSensitivity),
            config.m_ArrowMinFactor * HeadNormalizedRadiusInView() * FromHead);
        Vector2 middle = Owner.Size * 0.5f, at = m_Arrow.AnchoredPosition;
        bool atOnce = PointerDown || config.m_TweenArrowDuration <= 0;
        // Covers a share of the remaining way: at 0.1 seconds and a frame of 0.02, 40 percent. A
        // duration of 0 never reaches the division.
        at = Vector2.Lerp(at, middle + way, atOnce ? 1 : Math.Min(2 * Clock.Delta / config.m_TweenArrowDuration, 1));
        m_Arrow.AnchoredPosition = at;
        // Taken from the eased position, so the arrow points outward even while it lags.
        m_Arrow.Rotation = MathUtility.GetRotation(at - middle);
        if (PointerUp) m_Arrow.PunchScale(0.15f, 0.2f, 1);
    }

    /// <summary>The own head's radius as a share of the view's width.</summary>
    static float HeadNormalizedRadiusInView() =>
        PlayerController.Inst is { } player && PlayerCamera.Inst?.Camera is { } camera ? player.SlitherBody.Width * 0.5f / (2 * camera.HalfSize.X) : 0;
}
