namespace Game;

/// <summary>Finds pictures whose names come from tables and servers.</summary>
public sealed class SpriteSource
{
    public static readonly SpriteSource Inst = new();

    /// <summary>Null where there is no picture of that name.</summary>
    public Sprite? FindSprite(string? name) => string.IsNullOrEmpty(name) ? null : Engine.Resources.Find<Sprite>(name);
}
