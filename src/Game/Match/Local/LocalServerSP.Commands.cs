/*
 * Carries the main thread's orders to the arena as small structs, each with its arguments and an
 * Execute that applies them to the scene m_SceneID. They are queued through ILGameRuntimeSP.AddCmd
 * and executed on the server's thread, so they may change the static state of LocalServerSP: the
 * watched player, its view, the scripted snake and the wanted number of AI snakes. What the main
 * thread has to learn goes back through Post or ILGameRuntimeSP.Answer.
 */
using GameMessages;
using Cmd = Game.ILGameRuntimeSP.Cmd;

namespace Game;

public static partial class LocalServerSP
{
    public struct SetSlitherPlayer : Cmd
    {
        public Vector2 turnDir;
        public bool accelarating;
        public uint playerID;

        public readonly void Execute() => ZavurUraz.SetSlitherPlayerCmd(m_SceneID, playerID, turnDir, accelarating);
        /// <summary>
        /// Each order holds the whole steering state, direction and boost, so a later one makes an
        /// earlier one for the same player needless. Orders for different players leave each other
        /// alone.
        /// </summary>
        public readonly bool Replaces(Cmd earlier) => earlier is SetSlitherPlayer same && same.playerID == playerID;
    }

    /// <summary>Turns the AI of a scripted snake on or off.</summary>
    public struct EnableAI : Cmd
    {
        public uint slitherID;
        public bool enable;

        public readonly void Execute()
        {
            // Without a scripted snake the left side is null, which equals no id, so the order
            // does nothing.
            if (s_Guide?.ID() == slitherID) s_Guide.EnableAI(enable);
        }
    }

    public struct GenerateBean : Cmd
    {
        public Vector2 pos;
        public float val;

        public readonly void Execute() => ZavurUraz.GenerateBean(m_SceneID, pos, val, val);
    }

    public struct CreatePlayer : Cmd
    {
        public float initialScore;
        public uint playerID;
        public uint skinID;
        public bool firstInCenter;
        public SkillInfo[] talents;

        public readonly void Execute()
        {
            // From here TellDeath watches this snake. It sets the field back to 0 after a death,
            // so each new life must set it again.
            m_PlayerID = playerID;
            // Preferred looks up the last life of this playerID, so it has to run before the new
            // snake is created under the same id.
            ZavurUraz.FindBestFitPosition(m_SceneID, m_Params.emptySize, m_Params.tryFitCount, true, Preferred(), out Vector2 pos);
            ZavurUraz.CreateSlitherPlayer(m_SceneID, playerID, initialScore, skinID, pos, Vector2.UnitX);
            ZavurUraz.DeleteView(m_SceneID, m_ViewID);
            m_ViewID = ZavurUraz.CreateView(m_SceneID, playerID);
            if (m_Params.testing) ZavurUraz.SetSlitherAI(m_SceneID, playerID, ConvertAIParams(LocalResources.AIConfigTable.Get(c_TestPilot), 0));
            ApplyTalents();
            Debugger.Log("CreatePlayer");
        }

        /// <summary>Those that need events of the match count only on a server, so they are not shown here.</summary>
        readonly void ApplyTalents()
        {
            if (ZavurUraz.FindSlither(m_SceneID, playerID) is not { } snake) return;
            // The filter has a side effect: Apply multiplies the snake's factors. The query must
            // be enumerated once, as here; a second pass would turn a factor of 1.2 into 1.44.
            TalentedSkillInfo[] working =
            [
                .. talents.Where(talent => LastingTalents.Apply(talent, snake)).Select(static talent => new TalentedSkillInfo
                {
                    id = (uint)talent.Id, progress = 200, state = (byte)TalentedSkillState.Active, remainCount = TalentedSkillInfo.remainCountMax,
                }),
            ];
            if (working.Length > 0) Post(new RpcTalentedSkillSync { skills = working });
        }

        /// <summary>Half way to the middle, or where another snake killed the player; (0, 0) is anywhere.</summary>
        readonly Vector2 Preferred()
        {
            if (firstInCenter) return new Vector2(0.5f, 1) * m_SceneParams.radius;
            // The head is read from the shared cache, which holds this player's data only if the
            // lookup succeeded. A player without a killer gets (0, 0).
            bool killed = ZavurUraz.GetSlitherInfo(m_SceneID, playerID, mSlitherInfoCache) && mSlitherInfoCache.lastKillerID != 0;
            return killed ? mSlitherInfoCache.head : Vector2.Zero;
        }
    }

    public struct CreateGuidePlayer : Cmd
    {
        public float initialScore;
        public string slitherName;
        public uint skinID;
        public uint aId;
        public int aiLevel;
        public Vector2 pos;
        public Vector2 dir;

        public readonly void Execute()
        {
            AIConfigInfo row = Level(aiLevel);
            // A readonly method cannot pass its field by ref, so a local receives what the arena
            // writes back, and the main thread is given that value.
            uint wanted = aId;
            uint id = ZavurUraz.CreateGuiideSlitherAI(m_SceneID, ScriptedScore(initialScore), skinID,
                ConvertAIParams(row, 0), pos, dir, out s_Guide, ref wanted);
            // The handle follows s_Guide, so the two are either both set or both null.
            GuideSlither? guide = s_GuideHandle = s_Guide == null ? null : new GuideSlither(id);
            ILGameRuntimeSP.Answer(() => (InGameSceneSP.m_GuideSlither, InGameSceneSP.m_GuideSlitherId) = (guide, wanted));
            Register(id, slitherName, skinID, row);
        }
    }

    public struct CreateAI : Cmd
    {
        public string slitherName;
        public int aiLevel;
        public float score;

        public readonly void Execute()
        {
            // Place and skin are both drawn from m_Random. Swapping these steps would change the
            // outcome of a testing match, whose seed is fixed.
            Vector2 pos = PlaceAI();
            AIConfigInfo row = Level(aiLevel);
            uint skinID = RandomAISKinID(row);
            Register(ZavurUraz.CreateSlitherAI(m_SceneID, ScriptedScore(score), skinID, ConvertAIParams(row, 0), pos, Vector2.UnitX), slitherName, skinID, row);
        }
    }

    public struct AdjustSceneParams : Cmd
    {
        public uint initialBeanCount;
        public float compensateBeanThreshold;
        public int aiCount;

        public readonly void Execute()
        {
            // The arena is not told this number; CompensateAI compares it with the count of living
            // AI snakes.
            m_Params.aiCount = aiCount;
            ZavurUraz.AdjustSceneParams(m_SceneID, new ZavurUraz.SceneAdjustableParams
            {
                initialBeanCount = initialBeanCount, compensateBeanThreshold = compensateBeanThreshold,
            });
        }
    }

    public struct DeleteAllSlithers : Cmd
    {
        public readonly void Execute() => ZavurUraz.DeleteAllSlithers(m_SceneID);
    }

    public struct DeleteAllBeans : Cmd
    {
        /// <summary>The view starts afresh, so the player's does too: it hears that it sees no bean.</summary>
        public readonly void Execute()
        {
            ZavurUraz.DeleteAllBeans(m_SceneID);
            Post(new RpcBeanRefresh { beans = [] });
        }
    }

    const int c_TestPilot = 7;

    /// <summary>
    /// The level is a position in the table, not a row's Id. With 5 rows, -1 gives the first and 9
    /// the last; the table must have at least one row.
    /// </summary>
    static AIConfigInfo Level(int aiLevel) => LocalResources.AIConfigTable[Math.Clamp(aiLevel, 0, LocalResources.AIConfigTable.Count - 1)];
    /// <summary>
    /// With a scoreScale of 10 and an initialScore of 5, a shown 200 becomes 20, while a shown 30
    /// would be 3 and is raised to 5.
    /// </summary>
    static float ScriptedScore(float shown) => MathF.Max(shown / m_SceneParams.scoreScale, m_Params.initialScore);
}
