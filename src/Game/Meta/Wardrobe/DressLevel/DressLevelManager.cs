using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Remembers the dress level that the player has last been shown, celebrates each rise once, and knows which levels' awards wait.</summary>
public class DressLevelManager
{
    /// <summary>A smaller rank is a better one.</summary>
    public readonly record struct DressLevel(int level, int value, int rank);

    public static readonly Signal OnAwardsChanged = new();

    /// <summary>The celebration covers the screen, and is gone again.</summary>
    public static readonly Signal OnShow = new(), OnHide = new();

    [PerLogin] static DressLevelManager? _inst;
    public static DressLevelManager Inst => _inst ??= new();

    DressLevel? m_LastDressLevel;
    List<int> m_CanReceiveLevels = [];

    public int CurLevel => PlayerInfo == null ? 0 : LocalDataCenter.GetParam(PlayerInfo.publicInfo, PublicParamType.DressLevel);
    public int CurValue => PlayerInfo?.charmValue ?? 0;
    public int CurRank => PlayerInfo == null ? 0 : LocalDataCenter.GetParam(PlayerInfo.publicInfo, PublicParamType.DressRank);

    DressLevel Current => new(CurLevel, CurValue, CurRank);

    public void Reset() => m_LastDressLevel = null;

    /// <summary>What a player has at first sight is no rise.</summary>
    public void OnPlayerInfoChanged() => m_LastDressLevel ??= Current;

    /// <summary>False when neither value nor level has risen. <paramref name="onComplete"/> follows once, whatever happens.</summary>
    public bool TryShowLevelUpAnimation(VoidCallback? onComplete = null)
    {
        DressLevel now = Current, last = m_LastDressLevel ?? now;
        if (PlayerInfo != null) m_LastDressLevel = now;
        bool rose = last.value < now.value || last.level < now.level;
        if (rose) RequestRankList(last, now, onComplete);
        else onComplete?.Invoke();
        return rose;
    }

    public void RefreshAwards() => GameHttpManager.Inst?.Send(new HttpRequestDressLevelAwards(), answer =>
    {
        m_CanReceiveLevels = [.. answer.canReceiveLevels ?? []];
        OnAwardsChanged.Raise();
    });

    public bool CanReceive(int level) => m_CanReceiveLevels.Contains(level);

    /// <summary>0 when there is none.</summary>
    public int FirstLevelCanReceive() => m_CanReceiveLevels.Find(static level => level > 0);

    public void SetReceived(int level)
    {
        if (m_CanReceiveLevels.Remove(level)) OnAwardsChanged.Raise();
    }

    /// <summary>In silence: an error box for a mere celebration would only be in the way.</summary>
    static void RequestRankList(DressLevel lastInfo, DressLevel newInfo, VoidCallback? onComplete)
    {
        HttpResponseDressLevelRanksNearMe? near = null;
        if (GameHttpManager.Inst is { } servers) servers.SendNoWait(new HttpRequestDressLevelRanksNearMe(), answer => near = answer, Celebrate);
        else onComplete?.Invoke();

        void Celebrate()
        {
            if (lastInfo.level < newInfo.level) ModuleStatusTip.Inst?.RefreshStatus();
            if (near?.ranks is not { Length: > 0 } ranks) Debugger.LogWarning(near == null ? "装扮值新排行拉取错误！" : "没有装扮值新排行值！");
            else if (DressLevelUpAnimationUI.StartAnimation(lastInfo, newInfo, ranks, onComplete + new VoidCallback(OnHide.Raise)))
            {
                OnShow.Raise();
                return;
            }
            onComplete?.Invoke();
        }
    }
}
