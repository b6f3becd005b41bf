/*
 * Feeds made-up messages to the local handlers through GameNetManager, so that the HUD reacts as
 * it would in a match. ShowExample sets up the skills and the survivor count, and the named states
 * add a storm, an air drop or a set of skill beans. The storm and the beans need a running
 * InGameScene.
 */
using GameMessages;

namespace Game;

/// <summary>Moments of a battle royale, told to its HUD without waiting for them.</summary>
public class RoyaleHudExample : Component, IHudExample
{
    /// <summary>
    /// Row ids for FlyBeanTypeConfigTable, which Put looks up.
    /// </summary>
    const int c_Bomb = 102, c_FireBall = 104, c_Venom = 106, c_Cast = 120, c_Hit = 121, c_Box = 200;

    string IHudExample.Match => "royale";

    IEnumerable<ExampleState> IExample.States =>
        [new("storm", ShowStorm) { MadeUp = true }, new("drop", ShowDrop) { MadeUp = true }, new("skills", ShowSkills) { MadeUp = true }];

    static Vector2 Head => PlayerController.Inst?.Slither.HeadInfo?.head ?? default;

    void IExample.ShowExample()
    {
        Tell(new RpcActiveSkillsSync { skillIDs = [500002, 500005, 500004, 500001], maxSkillNum = 4 });
        Tell(new RpcSurvivalSync { count = 13, wordID = 70008, paramList = ["晚风"] });
        // On a fresh board this count comes while the first announcement still waits, so the text
        // changes to 12 without a second animation, and both lines are filled.
        Tell(new RpcSurvivalSync { count = 12, wordID = 70007, paramList = ["橘子汽水", "小鱼干"] });
    }

    static void Tell(LightNet.CmdOrRpc record) => GameNetManager.Inst?.LocalRpc(record);

    static void ShowStorm()
    {
        Vector2 center = InGameScene.Inst!.Center;
        // Puts the head outside the circle where it can: 20 units from the centre gives a radius
        // of 16, which shrinks to 9.6. The radius is at least 4, so a head nearer than that to the
        // centre stays inside.
        float radius = Math.Max(Vector2.Distance(Head, center) - 4, 4);
        Tell(new RpcProtectedAreaSync { centerFrom = center, radiusFrom = radius, centerTo = center, radiusTo = radius * .6f, delay = .01f, duration = 60 });
        Tell(new RpcBattleRoyaleLength { length = 120 });
    }

    static void ShowDrop()
    {
        Vector2 place = Head + new Vector2(3, -1);
        Tell(new RpcAirDropArea { center = place, radius = 4, duration = 8 });
        Tell(new RpcAirDrop { startPos = place + Vector2.UnitY * 2, endPos = place, duration = 1.6f });
    }

    /// <summary>They go along with the camera, and no server takes them away.</summary>
    static void ShowSkills()
    {
        FlyBeanConfigInfo[] balls = [.. LocalResources.FlyBeanTypeConfigTable.Where(static row => row.IsSkillBean)];
        // One unit apart from the left: the first stands at x = -5.6, the third at -3.6.
        foreach ((int i, FlyBeanConfigInfo ball) in balls.Index()) Put(ball.Id, null, new Vector2(i - 5.6f, -2.5f));
        Put(c_Bomb, "SkillBomb", new Vector2(-4, .6f));
        Put(c_Venom, "SkillVenom", new Vector2(4.4f, .4f));
        Put(c_FireBall, "SkillFireBallGold", new Vector2(1.6f, 2.2f));
        Put(c_Cast, "SkillBat", new Vector2(0, -.4f));
        Put(c_Hit, null, new Vector2(2.6f, 2.2f));
        Put(c_Box, null, new Vector2(-1, 2.2f));

        static void Put(int row, string? look, Vector2 place)
        {
            FlyBeanConfigInfo kind = LocalResources.FlyBeanTypeConfigTable.Get(row);
            // Without a look of its own, a bean takes the prefab named in its row. Its place is
            // relative to the camera, which becomes its parent.
            SceneObject bean = Templates.Find(look ?? kind.PrefabName)!.Copy(InGameScene.Inst!.m_Camera.Owner);
            bean.LocalPosition = new Vector3(place, 0);
            bean.Get<InGameSkill>()?.SetInfo(kind, new FlyBeanInfoExtra { duration = 500 });
        }
    }
}
