/*
 * Ranks homeland sizes from None, 0, to Max, 4.
 */
namespace Game;

public enum HomelandAreaSize { None, Small, Middle, Large, Max }
