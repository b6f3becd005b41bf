using GameMessages;
using MoonSharp.Interpreter;
using MoonSharp.Interpreter.Interop;
using MoonSharp.Interpreter.Serialization.Json;

namespace Game;

/// <summary>
/// What a hot-fix script can reach. An object of another class shows it only the members of a base class that stands here; where there is
/// none, asking for it is the script's error.
/// </summary>
static class LuaBindings
{
    /// <summary>Each is a global of its own name.</summary>
    static readonly Type[] s_Named =
    [
        typeof(LuaHotFixManager), typeof(ExtensionClass), typeof(LocalResources), typeof(LocalPlayerDatabase),
        typeof(GameLobbyUI), typeof(GameRuntimeMP), typeof(InGameScene), typeof(UIStateImage), typeof(AssetBundleImageForLua),
        typeof(SceneObject), typeof(Component), typeof(Image), typeof(RawImage), typeof(Text), typeof(Texture), typeof(Clock),
        typeof(Vector2), typeof(Vector3), typeof(Color),
    ];

    static LuaBindings()
    {
        foreach (Type type in (Type[])[.. s_Named, typeof(Dictionary<int, float>), typeof(Dictionary<int, SceneObject>), typeof(Dictionary<int, Component>)])
            UserData.RegisterType(type, InteropAccessMode.Reflection);
        foreach (Type type in (Type[])[typeof(Sprite), typeof(GameNetManager), typeof(LuaSandbox)])
            UserData.RegisterType(type, InteropAccessMode.HideMembers);

        CustomConvertersCollection converters = Script.GlobalOptions.CustomConverters;
        converters.SetScriptToClrCustomConversion(DataType.UserData, typeof(Type), static type => type.UserData.Descriptor.Type);
        converters.SetScriptToClrCustomConversion(DataType.String, typeof(Type), static name => Record(name.String));
        converters.SetScriptToClrCustomConversion(DataType.Table, typeof(object), static record =>
            Json.Read(record.Table.TableToJson(), Record(record.Table.Get("record").String)));
        Callback<LuaHotFixManager.LuaChunkFunction>(static function => () => LuaSandbox.Call(function));
        Callback<VoidCallback>(static function => () => LuaSandbox.Call(function));
        Callback<IntCallback>(static function => number => LuaSandbox.Call(function, number));
        Callback<ObjectCallback<Texture>>(static function => texture => LuaSandbox.Call(function, texture));
        Callback<ObjectCallback<Sprite>>(static function => sprite => LuaSandbox.Call(function, sprite));
        Callback<ObjectCallback<HttpResponseBase>>(static function => answer =>
            LuaSandbox.Call(function, JsonTableConverter.JsonToTable(Json.Write(answer), function.Function.OwnerScript)));

        void Callback<T>(Func<DynValue, T> wrap) where T : Delegate => converters.SetScriptToClrCustomConversion(DataType.Function, typeof(T), wrap);
    }

    /// <summary>Something that a script can hold and pass on, but not look into.</summary>
    public static DynValue Opaque(object? thing) => thing == null ? DynValue.Nil : UserData.Create(thing);

    public static void HandIn(Script script)
    {
        foreach (Type type in s_Named) script.Globals[type.Name] = UserData.CreateStatic(type);
        script.Globals["GetComponent"] = static (SceneObject thing, Type type) => thing.Components.FirstOrDefault(type.IsInstanceOfType);
        script.Globals["MatchConnection"] = static () => Opaque(GameNetManager.Inst);
    }

    /// <summary>A script writes a message as a table, with the name of its class under "record".</summary>
    static Type Record(string? name)
    {
        Type? type = typeof(HttpResponseBase).Assembly.GetType($"{nameof(GameMessages)}.{name}");
        return type ?? throw new ScriptRuntimeException($"There is no record {name}");
    }
}
