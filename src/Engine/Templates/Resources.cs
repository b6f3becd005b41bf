namespace Engine;

/// <summary>Things that data files name, such as sprites and sounds. Each kind's own subsystem says here how to find one.</summary>
public static class Resources
{
    static readonly Dictionary<Type, Func<string, object?>> s_Finders = new()
    {
        [typeof(Sprite)] = static name => Sprites.Has(name) ? Sprites.Find(name) : null,
        [typeof(Texture)] = FindTexture,
        [typeof(Sound)] = Sounds.Find,
        [typeof(Hue)] = Hue.Find,
    };

    static readonly Dictionary<Sprite, Texture> s_Textures = [];

    /// <summary>The finder answers null where there is nothing of that name.</summary>
    public static void Register<T>(Func<string, T?> find) where T : class => s_Finders[typeof(T)] = find;

    public static bool Has(Type kind) => s_Finders.ContainsKey(kind);

    public static object? Find(Type kind, string name) => s_Finders.TryGetValue(kind, out var find) ? find(name) : null;

    public static T? Find<T>(string name) where T : class => (T?)Find(typeof(T), name);

    /// <summary>A drawing by itself, for what can't take a part of a larger texture.</summary>
    static Texture? FindTexture(string name)
    {
        if (!Sprites.Has(name)) return null;
        Sprite sprite = Sprites.Find(name);
        if (s_Textures.TryGetValue(sprite, out Texture? texture) && !texture.Disposed) return texture;
        texture = sprite.Render(1).ToTexture(() => sprite.Render(1));
        texture.Name = name;
        return s_Textures[sprite] = texture;
    }
}
