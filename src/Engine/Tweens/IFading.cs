namespace Engine;

/// <summary>A component that makes its object, and perhaps all below it, more or less transparent.</summary>
public interface IFading
{
    float Alpha { get; set; }
}
