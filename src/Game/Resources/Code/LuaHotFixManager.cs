using System.Collections;
using System.Text.RegularExpressions;

namespace Game;

/// <summary>
/// Fetches and runs the script that mends the released program. It has up to four chunks: one for each frame and one for late in each
/// frame, both for the lobby and for a match. A script that fails once is not run again before the next start.
/// </summary>
public partial class LuaHotFixManager : Component
{
    public delegate void LuaChunkFunction();

    public const string LuaHotfixVersionCodeKey = nameof(LuaHotfixVersionCodeKey), FileName = "hotfix.lua";

    const int c_LongestScript = 1 << 20, c_LeastFreeMB = 2;
    const float c_LongestWait = 10;

    [NonSerialized] public LuaChunkFunction? m_LuaPreFunctionLobby, m_LuaPreFunctionInGame, m_LuaFunctionLobby, m_LuaFunctionInGame;

    // For the script to remember things in.
    public readonly Dictionary<int, SceneObject> m_GoCache = [];
    public readonly Dictionary<int, float> m_FloatCache = [];
    public readonly Dictionary<int, Component> m_ComponentCache = [];

    LuaSandbox? m_LuaEnv;

    public static LuaHotFixManager? Inst => Singleton.OrCreate(ref field);
    public static string LocalCachePath => Files.Place(FileName);

    /// <summary>Made on first use: without a script the interpreter is not even loaded.</summary>
    LuaSandbox LuaEnvInst => m_LuaEnv ??= new LuaSandbox(onSetAside: DisposeLuaEnv);

    /// <summary>Waits until the script of this version is there, or isn't to be had; only one with this digest may run.</summary>
    public IEnumerator CheckHotfix(string hotfixURL, int hotfixVersionCode, string hotfixDigest)
    {
        int local = Store.Get(LuaHotfixVersionCodeKey, 0), app = PlatformUtility.GetVersionCode();
        Debugger.Log($"LocalBundleVersion:{app}");
        bool cached = hotfixVersionCode != 0 && hotfixVersionCode == local && File.Exists(LocalCachePath);
        if (!cached) DeleteLocalHotfixFile();
        if (!cached && (hotfixVersionCode < app || hotfixVersionCode <= local))
        {
            Debugger.Log("Can't find hotfix file");
            yield break;
        }
        WebRequest script = cached ? WebRequest.FromFile(LocalCachePath) : WebRequest.Get($"{hotfixURL}/{hotfixVersionCode}/{FileName}");
        (script.Limit, script.TimeOut) = (c_LongestScript, c_LongestWait);
        Debugger.Log($"HotfixURL = {script.Address}");
        yield return script.Start(this);
        if (script is { Ok: true, Bytes: [] }) yield break;
        if ((script.Error ?? (CodeDigest.Matches(script.Bytes, hotfixDigest) ? Compile(script.Text) : "it is not the script that was published")) is { } fault)
        {
            Debugger.LogWarning($"CheckHotfix:{fault}");
            DeleteLocalHotfixFile();
            yield break;
        }
        if (cached) yield break;
        yield return Yielders.EndOfFrame;
        SaveLocalHotfixFile(hotfixVersionCode, script.Bytes);
        DataAnalytics.EventOnce("HotfixDL");
    }

    public void DoPreHotfixLua() => (InGameScene.Inst != null ? m_LuaPreFunctionInGame : m_LuaPreFunctionLobby)?.Invoke();
    public void DoHotfixLua() => (InGameScene.Inst != null ? m_LuaFunctionInGame : m_LuaFunctionLobby)?.Invoke();

    /// <summary>No chunk runs any more.</summary>
    public void DisposeLuaEnv()
    {
        m_LuaPreFunctionLobby = m_LuaPreFunctionInGame = m_LuaFunctionLobby = m_LuaFunctionInGame = null;
        (m_LuaEnv, Enabled) = (null, false);
    }

    protected override void OnCreated() => Enabled = false;
    protected override void OnFrame() => DoPreHotfixLua();
    protected override void OnLateFrame() => DoHotfixLua();

    /// <summary>All chunks or none; says what is wrong, if anything is.</summary>
    string? Compile(string text)
    {
        string[] halves = LateMarker().Split(text.TrimStart('\uFEFF'));
        LuaChunkFunction?[] chunks;
        try { chunks = [Chunk(0, 0), Chunk(0, 1), Chunk(1, 0), Chunk(1, 1)]; }
        catch (FormatException error) { return error.Message; }
        m_LuaPreFunctionLobby = chunks[0] ?? m_LuaPreFunctionLobby;
        m_LuaPreFunctionInGame = chunks[1] ?? m_LuaPreFunctionInGame;
        m_LuaFunctionLobby = chunks[2] ?? m_LuaFunctionLobby;
        m_LuaFunctionInGame = chunks[3] ?? m_LuaFunctionInGame;
        Enabled = true;
        return null;

        LuaChunkFunction? Chunk(int half, int place)
        {
            string? piece = MatchMarker().Split(halves.ElementAtOrDefault(half) ?? "").ElementAtOrDefault(place);
            return string.IsNullOrWhiteSpace(piece) ? null : LuaEnvInst.Compile(piece.TrimStart());
        }
    }

    static void SaveLocalHotfixFile(int hotfixVersionCode, byte[] bytes)
    {
        int free = StorageUtil.GetAvailableStorageMB();
        Debugger.Log($"SaveLocalHotfixFile {free}");
        if (free < c_LeastFreeMB) return;
        try
        {
            Files.Write(FileName, bytes);
            Store.Set(LuaHotfixVersionCodeKey, hotfixVersionCode);
            Debugger.Log($"Save Hotfix success {LocalCachePath}");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Debugger.Log($"Save Hotfix Exception {error}"); }
    }

    static void DeleteLocalHotfixFile()
    {
        Store.Delete(LuaHotfixVersionCodeKey);
        try { File.Delete(LocalCachePath); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Without its version code it is never read again.
        }
    }

    [GeneratedRegex("thisisaLATE_UPDATEsplitline", RegexOptions.IgnoreCase)]
    private static partial Regex LateMarker();

    [GeneratedRegex("thisisasplitline", RegexOptions.IgnoreCase)]
    private static partial Regex MatchMarker();
}
