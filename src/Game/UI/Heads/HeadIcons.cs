namespace Game;

/// <summary>The built-in head pictures by name.</summary>
public static class HeadIcons
{
    public static Texture? LoadHeadIconTexture(string name) => Engine.Resources.Find<Texture>(name);
}
