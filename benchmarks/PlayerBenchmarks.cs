using BenchmarkDotNet.Attributes;
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Benchmarks;

/// <summary>What the lobby and the wardrobe ask of a player who owns nearly everything. All red points together must take less than 0.2 ms.</summary>
[MemoryDiagnoser]
public class PlayerBenchmarks
{
    readonly ModuleStates m_States = new();
    HttpResponseModuleStatus m_Answer = new();
    int[] m_Skins = [];

    [GlobalSetup]
    public void LogIn()
    {
        new GameSettings().ReLoadLocalResources();
        m_Skins = [.. LocalResources.SkinTable.Select(static row => row.Id)];
        PlayerInfo = new HttpResponsePlayerInfo
        {
            bestGrade = 90, publicInfo = new PlayerPublicInfo(),
            skinsOwned = [.. m_Skins.Where(static id => id % 7 != 0).Select(static id => new GameMessages.SkinInfo { skinID = id, expiredTimeStamp = -1 })],
            skinsOwnedPiece = [.. m_Skins.Select(static id => new SkinPieceInfo { skinID = id, pieceNum = 1 })],
        };
        Settings = new HttpResponseSettings();
        GarderobeNewObtain = new HttpResponseGetGarderobeNewObtain { newSkins = [], newOrnaments = [], newPendants = [] };
        ResidenceAwardStatus = new HttpResponseResidenceAwardStatus
        {
            receiveID = [.. LocalResources.ResidenceAwardTable.Select(static row => row.Id)], receiveFreeID = [],
        };
        int[] modules = [.. Enum.GetValues<ModuleType>().Select(static module => (int)module)];
        m_Answer = new HttpResponseModuleStatus { module = modules, status = new int[modules.Length], subModuleID = new int[modules.Length] };
    }

    /// <summary>A new answer about all modules in which one has changed, and every point that depends on it.</summary>
    [Benchmark]
    public int RefreshAllRedPoints()
    {
        m_Answer.status[5] ^= 1;
        m_States.Take(m_Answer);
        int lit = 0;
        foreach (int module in m_Answer.module) lit += m_States.Get((ModuleType)module, 0);
        foreach (OpenModuleType module in s_Modules)
            if (module != OpenModuleType.Cloth && LocalDataCenter.IsModuleOpen(module)) lit++;
        return lit + CheckNewWardrobe() + CheckNewDress();
    }

    static readonly OpenModuleType[] s_Modules = Enum.GetValues<OpenModuleType>();

    [Benchmark]
    public bool IsSkinOwnedAmongAll() => IsSkinOwned(m_Skins[^1]);

    /// <summary>The same by looking through the list.</summary>
    [Benchmark]
    public bool IsSkinOwnedByScan() => Array.Exists(PlayerInfo!.skinsOwned, skin => skin.skinID == m_Skins[^1]);
}
