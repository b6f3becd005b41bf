using LightNet;

namespace Game;

/// <summary>What scripts ask of the game where its own methods need types that a script can't name.</summary>
public static class ExtensionClass
{
    const string c_Textures = "/snake/AssetBundles/textures/";

    /// <summary>Fetches a picture that lies with the updates. Nobody is told when it can't be had.</summary>
    public static void DownloadTexture(string? name, ObjectCallback<Texture>? onComplete)
    {
        if (!string.IsNullOrEmpty(name))
            RemoteTextureManager.Inst?.Acquire(GameServer.Address + c_Textures + name, useAlphaMask: false, texture => onComplete?.Invoke(texture));
    }

    public static void DownloadSprite(string? name, ObjectCallback<Sprite>? onComplete) =>
        DownloadTexture(name, texture => onComplete?.Invoke(new Sprite(name!, texture)));

    /// <summary>Fetches a picture and cuts a part out, counted in pixels from the lower left; a width or height of -1 is the picture's.</summary>
    public static void DownloadSpriteWithSettings(string? name, ObjectCallback<Sprite>? onComplete, float x, float y, float width, float height,
        float pivotX, float pivotY, float pixelsPerUnit) => DownloadTexture(name, texture =>
        {
            Vector2 all = new(texture.Width, texture.Height);
            Vector2 from = Vector2.Clamp(new(x, y), Vector2.Zero, all);
            Vector2 to = Vector2.Clamp(from + new Vector2(width < 0 ? all.X : width, height < 0 ? all.Y : height), from, all);
            onComplete?.Invoke(new Sprite(name!, texture, new Vector2(from.X, all.Y - to.Y) / all, new Vector2(to.X, all.Y - from.Y) / all)
            {
                Pivot = new(pivotX, pivotY), Size = (to - from) * (pixelsPerUnit > 0 ? Sprite.PerSceneUnit / pixelsPerUnit : 1),
            });
        });

    public static void LuaSendTcp<T>(LightNetManager<T>? inst, object msg) where T : LightNetBehaviour => inst.IfAlive()?.SendObjTcp(msg);
    public static void LuaSendUdp<T>(LightNetManager<T>? inst, object msg) where T : LightNetBehaviour => inst.IfAlive()?.SendObjUdp(msg);

    public static void LuaSendHttp(object request, ObjectCallback<GameMessages.HttpResponseBase>? onResponse, Type type) =>
        GameHttpManager.Inst?.LuaSend(request, onResponse, type);

    /// <summary>There is nothing, or it was destroyed.</summary>
    public static bool IsNull(object? o) => o switch
    {
        SceneObject thing => !thing.Alive(),
        Component component => !component.Alive(),
        _ => o == null,
    };
}
