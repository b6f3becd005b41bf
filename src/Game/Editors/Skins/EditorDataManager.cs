using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using Game;

namespace SnakeEditor;

/// <summary>Keeps the skin editor's series in one file. One that can't be understood is set aside, and the one before it comes back.</summary>
public class EditorDataManager : Component
{
    public const string dataFileName = "snakeEditorDatas.txt";

    static string DataFile => Path.Combine(Files.Home, dataFileName);

    static readonly JsonSerializerOptions s_Json = new()
    {
        IncludeFields = true, IgnoreReadOnlyProperties = true, RespectNullableAnnotations = true, WriteIndented = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, Converters = { new PointConverter() },
    };

    [OutlivesLogin] static EditorDataManager? _Inst;

    /// <summary>Null while the file is there but can't be opened: it must not be replaced by the sample then.</summary>
    SnakeEditorConfig? mSnakeEditorConfig;

    /// <summary>A second editor would write over the series of this one.</summary>
    FileStream? m_Lock;

    public static EditorDataManager Inst => Singleton.OrCreate(ref _Inst)!;

    public List<SnakeConfigData> mDatas => mSnakeEditorConfig?.mData ?? [];

    public static T Copy<T>(T data) => JsonSerializer.Deserialize<T>(JsonSerializer.SerializeToUtf8Bytes(data, s_Json), s_Json)!;
    public static bool AreAlike<T>(T one, T other) => JsonSerializer.Serialize(one, s_Json) == JsonSerializer.Serialize(other, s_Json);

    /// <summary>Takes these series for its own if they can be written, and tells the user if not.</summary>
    public bool WriteAllDatas(List<SnakeConfigData> series) => DeskTool.Try(() =>
    {
        if (mSnakeEditorConfig == null) throw new IOException($"{dataFileName} 无法读取");
        SnakeEditorConfig config = new() { mData = series };
        Saves.Write(DataFile, JsonSerializer.SerializeToUtf8Bytes(config, s_Json));
        mSnakeEditorConfig = config;
    });

    protected override void OnCreated() => DeskTool.Try(() =>
    {
        try { m_Lock = Files.Hold(Path.Combine(Files.Home, EditorFileSelector.Folder, Files.ClaimName)); }
        catch (IOException error) { throw new IOException("皮肤编辑器已经在另一个窗口里打开了，请先关掉那一个", error); }
        mSnakeEditorConfig = Saves.Read(DataFile, ReadData)
            ?? new() { mData = [new() { serialsName = "测试假数据", skins = [SkinEditInfo.New(1, "皮肤0"), SkinEditInfo.New(2, "皮肤1")] }] };
        if (Saves.TakeTrouble() != SaveTrouble.None) DeskTool.Tell($"{dataFileName} 已损坏，另存为 {dataFileName}.damaged");
    });

    protected override void OnDestroyed() => m_Lock?.Dispose();

    static SnakeEditorConfig ReadData(byte[] file)
    {
        SnakeEditorConfig? config = JsonSerializer.Deserialize<SnakeEditorConfig>(file, s_Json);
        return config != null && config.mData.TrueForAll(static series => series?.skins.TrueForAll(CanBeDrawn) == true) ? config
            : throw new FormatException("a skin can't be drawn");

        static bool CanBeDrawn(SkinEditInfo? skin) => skin is { bodys.Count: > 0 }
            && skin.bodys.TrueForAll(static entry => entry?.body is { densityInterval: > .01f } body && !body.skinNodes.Contains(null!));
    }

    sealed class PointConverter : JsonConverter<Vector2>
    {
        record struct Point(float x, float y);

        public override Vector2 Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            JsonSerializer.Deserialize<Point>(ref reader) is var point ? new Vector2(point.x, point.y) : default;

        public override void Write(Utf8JsonWriter writer, Vector2 value, JsonSerializerOptions options) =>
            JsonSerializer.Serialize(writer, new Point(value.X, value.Y));
    }
}
