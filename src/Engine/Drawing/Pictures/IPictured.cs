namespace Engine;

/// <summary>A component that shows a sprite.</summary>
public interface IPictured
{
    Sprite? Sprite { get; set; }
}
