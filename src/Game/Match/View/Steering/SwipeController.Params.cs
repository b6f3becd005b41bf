namespace Game;

public partial class SwipeController
{
    /// <summary>
    /// How the stick behaves; there is a row for each kind that players can choose.
    /// Shares are of the longer side of the screen, unless stated.
    /// </summary>
    [Serializable]
    public class Params
    {
        /// <summary>The farthest that the finger is from the anchor, and how far it is when it touches down.</summary>
        public float m_RadiusLimit = 0.1f, m_InitRadius = 0.05f;

        /// <summary>The area in which the anchor may lie, as shares of the screen's width and height.</summary>
        public float m_MovingWLimit = 0.8f, m_MovingHLimit = 0.5f;

        /// <summary>How far the arrow goes out by the way of the finger, and at least.</summary>
        public float m_ArrowSensitivity = 0.07f, m_ArrowMinFactor = 1;
        public float m_TweenSwiperDuration = 0.3f, m_TweenArrowDuration = 0.1f;

        /// <summary>The anchor is the stick's place of rest; or it never follows the finger.</summary>
        public bool m_AllFixPosition, m_FixPosition;
        public bool m_ShowSwiperOnUp, m_HideSwiperOnUp = true, m_ShowArrow, m_ShowSwiper = true;
        public float m_XBorder = 0.26f;

        /// <summary>The place of rest from the lower left corner, with the boost button at the right.</summary>
        public Vector2 m_DefaultSwiperOffset;
    }
}
