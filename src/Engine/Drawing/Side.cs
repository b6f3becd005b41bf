/*
 * Names the sides from which SpriteMesh starts to fill a sprite.
 */
namespace Engine;

public enum Side { Bottom, Right, Top, Left }
