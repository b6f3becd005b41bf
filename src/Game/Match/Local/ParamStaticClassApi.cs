/*
 * Copies the arena's records into the message types that LocalServerSP posts. The overloads of
 * ToOutter are told apart by their source; the one for spawned beans returns a bare array, which
 * serves both the spawn message and the refresh. Missing rank and minimap arrays become empty
 * ones. The overload for eaten beans can also refill a message it is given.
 */
using Arena = Zavur_Uraz;
using GameMessages;

namespace Game;

/// <summary>Turns the arena's records into those of the match protocol. Each answer is new, since the main thread keeps it.</summary>
public static class ParamStaticClassApi
{
    public const int BEAN_ARR_UNIT_SIZE = 50;

    public static Arena.InnerAIParams ToInner(ZavurUraz.AIParams aiParams) => aiParams.Copy();

    public static RpcRankSync ToOutter(Arena.RpcRankSync source) => new()
    {
        totalPlayerNum = source.totalPlayerNum,
        topRanks = Array.ConvertAll(source.topRanks ?? [], static rank => new RankInfo
        {
            id = rank.id, score = rank.score, slitherNum = rank.inTeamNum, winningMultiplier = rank.winningMultiplier,
        }),
    };

    public static RpcMiniMapSync ToOutter(Arena.RpcMiniMapSync source) => new()
    {
        slithers = Array.ConvertAll(source.slithers ?? [], static slither => new MiniSlitherInfo
        {
            id = slither.id, head = slither.head, totalKill = slither.totalKill,
        }),
    };

    /// <summary>Entries beyond the eaten beans are zero, in a given <paramref name="target"/> up to whole units.</summary>
    public static RpcBeanDevoured ToOutter(Arena.RpcBeanDevoured source, RpcBeanDevoured? target = null)
    {
        int count = source.beanIDs.Length;
        // Rounds up to units of 50 for a given target: 1 and 50 give 50, 51 gives 100. A count of
        // 0 also gives 50, because -1 / 50 truncates to 0.
        int size = target == null ? count : BEAN_ARR_UNIT_SIZE * ((count - 1) / BEAN_ARR_UNIT_SIZE + 1);
        target ??= new RpcBeanDevoured();
        target.kill = source.kill;
        // Both arrays are resized together, because the loop below indexes slitherIDs by the
        // length of beanIDs. A target that is already long enough keeps its arrays.
        if (target.beanIDs == null || target.beanIDs.Length < count)
        {
            Array.Resize(ref target.beanIDs, size);
            Array.Resize(ref target.slitherIDs, size);
        }
        // Runs over the whole target and not just count, so that entries left from an earlier use
        // are zeroed.
        for (int i = 0; i < target.beanIDs.Length; i++)
        {
            target.beanIDs[i] = i < count ? (ushort)source.beanIDs[i] : (ushort)0;
            target.slitherIDs[i] = i < count ? source.slitherIDs[i] : 0;
        }
        return target;
    }

    public static RpcSlitherHeadSync ToOutter(List<Arena.SlitherHeadInfo> heads) => new()
    {
        slithers = [.. heads.Select(static head => new SlitherHeadInfo
        {
            id = head.id, speed = head.speed, head = head.head, length = head.length, width = head.width,
        })],
    };

    /// <summary>The points are shared: the arena makes new ones whenever a body changes.</summary>
    public static RpcSlitherBodySync ToOutter(Arena.RpcSlitherBodySync bodies) => new()
    {
        slithers = Array.ConvertAll(bodies.slithers, static body => new SlitherBodyInfo { id = body.id, points = body.points }),
    };

    public static RpcSlitherBirthDeathSync ToOutter(List<Arena.BirthDeathInfo> changes) => new()
    {
        slithers = [.. changes.Select(static change => new SlitherBirthDeathInfo { type = (byte)change.type, id = change.id })],
    };

    /// <summary>
    /// A bean with id 0 or without a positive value becomes an empty entry but keeps its place, so
    /// the answer is as long as the source array.
    /// </summary>
    public static BeanInfo[] ToOutter(Arena.RpcBeanSpawned source) => Array.ConvertAll(source.beans, static bean =>
        bean.id != 0 && bean.value > 0 ? new BeanInfo { id = bean.id, pos = bean.pos, value = bean.value } : default);
}
