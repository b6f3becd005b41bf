using System.Collections;
using System.Reflection;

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

    public static void LuaSendTcp(GameNetManager? inst, object msg) => inst.IfAlive()?.SendObjTcp(msg);
    public static void LuaSendUdp(GameNetManager? inst, object msg) => inst.IfAlive()?.SendObjUdp(msg);

    public static void LuaSendHttp(object request, ObjectCallback<GameMessages.HttpResponseBase>? onResponse, Type type) =>
        GameHttpManager.Inst?.LuaSend(request, onResponse, type);

    /// <summary>The target is null for a static field.</summary>
    public static void SetNonPublicValue(object? target, string fieldName, object? value, Type type)
    {
        FieldInfo field = NonPublicField(type, fieldName);
        field.SetValue(target, As(field.FieldType, value));
    }

    public static void SetNonPublicArray(object? target, string fieldName, object? value, Type type, int pos)
    {
        FieldInfo field = NonPublicField(type, fieldName);
        ((IList)field.GetValue(target)!)[pos] = As(field.FieldType.GetElementType() ?? field.FieldType.GetGenericArguments()[0], value);
    }

    public static string Append(string origin, string target) => origin + target;

    /// <summary>There is nothing, or it was destroyed.</summary>
    public static bool IsNull(object? o) => o switch
    {
        SceneObject thing => !thing.Alive(),
        Component component => !component.Alive(),
        _ => o == null,
    };

    static FieldInfo NonPublicField(Type type, string name) =>
        type.GetField(name, BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static) ?? throw new MissingFieldException(type.Name, name);

    /// <summary>All numbers of a script are of one kind.</summary>
    static object? As(Type type, object? value)
    {
        if (value is not IConvertible) return value;
        type = Nullable.GetUnderlyingType(type) ?? type;
        return type.IsEnum ? Enum.ToObject(type, Convert.ToInt64(value)) : Convert.ChangeType(value, type);
    }
}
