namespace Game;

/// <summary>How the player steers: arrows, a stick that appears under the finger, or one that stays in its place.</summary>
public enum SwiperInputType { Arrow = 0, Swiper = 1, FixSwiper = 2 }
