/*
 * Starts the game with a published code module and checks when the module's classes replace the
 * game's own, and what happens when they throw, are forbidden or can't be accepted. A test
 * publishes before StartGame, because the module is taken up while the game brings itself up to
 * date. The module is either the example or this very assembly, whose classes in the
 * HotFix_Project namespaces are then its content. They report by adding to their scene object's
 * name or by throwing a fixed text, which the tests find in that name or in the logged errors.
 */
using Engine;
using Game;

namespace Tests
{
    /// <summary>Besides the example, these tests publish themselves as a module: its classes stand at the end of this file.</summary>
    public class ModuleHostTests : LateCodeTest
    {
        /// <summary>
        /// Its counterpart in the module is Fixable_Fix; the two names belong together.
        /// </summary>
        sealed class Fixable : Component, IHotFixable;

        static string OwnAssembly => typeof(ModuleHostTests).Assembly.Location;
        static string ExampleAssembly => Example("artifacts/bin/hotfix_project/release/hotfix_project.dll");

        /// <summary>The module's class writes its calls into the name, and throws at the one that the name begins with.</summary>
        static SceneObject Screen(string name)
        {
            SceneObject screen = new(name, Scenes.Active.Root);
            // Both components are added while the object is inactive, so that activation finds
            // them together.
            screen.SetActive(false);
            screen.Add<Fixable>();
            screen.Add<HotUpdateExecuter>();
            screen.SetActive(true);
            return screen;
        }

        /// <summary>
        /// Plays just long enough to measure the snake, then returns to the lobby, so that a test
        /// can go on from there. Waiting for a length above zero keeps an unbuilt body from being
        /// measured.
        /// </summary>
        float FirstLength()
        {
            MatchStage.Enter("endless");
            Until("the snake is there", static () => PlayerController.Inst is { SlitherBody: { Visible: true, Length: > 0 } });
            float length = PlayerController.Inst!.SlitherBody!.Length;
            InGameScene.Inst!.BackToLobby();
            UntilLobby();
            return length;
        }

        [Fact]
        public void The_example_gives_a_head_start()
        {
            StartGame();
            // Measured before anything is published, as the yardstick for the second start.
            float usual = FirstLength();
            PublishModule(ExampleAssembly);
            Restart();
            StartGame(firstTime: false);
            Assert.InRange(FirstLength(), usual * 1.5f, float.MaxValue);
        }

        [Fact]
        public void A_class_of_the_module_takes_the_place_of_a_component_unless_the_servers_forbid_it()
        {
            PublishModule(OwnAssembly);
            StartGame();
            SceneObject screen = Screen("");
            Step();
            Assert.Null(screen.Get<Fixable>());
            screen.Destroy();
            // The name is read after Destroy, so that it includes the last two calls. It begins
            // with a space because the screen's own name was empty.
            Assert.Equal(" InitUI OnEnable Start OnEnable Update OnDisable OnDestroy", screen.Name);

            // No restart is needed: the setting already counts for the next screen.
            LocalPlayerDatabase.Settings!.closeHotFix = true;
            Assert.NotNull(Screen("").Get<Fixable>());
        }

        [Theory]
        [InlineData("InitUI", true)]
        [InlineData("Update", false)]
        public void A_module_that_throws_is_set_aside_and_screens_keep_their_own_code(string where, bool screenStays)
        {
            PublishModule(OwnAssembly);
            StartGame();
            SceneObject screen = Screen(where);
            Step(3);
            TakeError("a fault of the module");
            // A fault in InitUI leaves Fixable in place. By the first Update it has already been
            // replaced, so there is nothing to fall back on.
            Assert.Equal(screenStays, screen.Alive() && screen.Get<Fixable>() != null);
            Assert.NotNull(Screen("").Get<Fixable>());
        }

        [Fact]
        public void A_server_of_the_module_that_fails_at_once_gives_way_to_the_built_in_one()
        {
            PublishModule(OwnAssembly);
            StartGame();
            // Reaching a length above zero shows that the match runs although ServerInit threw.
            FirstLength();
            TakeError("a fault of the module");
        }

        [Fact]
        public void The_module_hears_of_the_connection_of_a_match()
        {
            PublishModule(OwnAssembly);
            StartGame();
            EnterMainGame.Inst!.StartGame(GameMessages.GamePlayMode.SINGLE);
            Until("the match runs", static () => InGameSceneMP.Inst != null);
            Assert.EndsWith(" OnConnected", InGameSceneMP.Inst!.Owner.Name);
        }

        [Theory]
        [InlineData(false, "can't be loaded")]
        [InlineData(true, "not the module that was published")]
        public void A_module_that_is_damaged_or_forged_does_not_run(bool forged, string error)
        {
            if (forged) PublishModule(ExampleAssembly);
            else Publish("hotfix_project/hotfix_project.dll.bytes", [1, 2, 3]);
            File.Copy(OwnAssembly, Files.Place("hotfix_project.dll"));
            // With the published folder gone, the copy placed above can't be replaced by a
            // download, and it differs from the example that the publication describes.
            if (forged) File.Delete($"{Published}/hotfix_project");
            StartGame();
            TakeError(error);
            Assert.NotNull(Screen("").Get<Fixable>());
        }
    }
}

namespace HotFix_Project
{
    public class Fixable_Fix : IUI
    {
        public override void InitUI(SceneObject go) => Called(nameof(InitUI));
        public override void Start() => Called(nameof(Start));
        public override void Update() => Called(nameof(Update));
        public override void OnEnable() => Called(nameof(OnEnable));
        public override void OnDisable() => Called(nameof(OnDisable));
        public void OnDestroy() => Called(nameof(OnDestroy));

        /// <summary>
        /// Throws only if the name begins with this method. With "Update", InitUI makes it "Update
        /// InitUI", and the calls go on until Update itself. An empty name becomes " InitUI", whose
        /// leading space keeps later calls from matching.
        /// </summary>
        void Called(string method) => mGo.Name += mGo.Name.StartsWith(method) ? throw new InvalidOperationException("a fault of the module") : " " + method;
    }
}

namespace HotFix_Project.InGame
{
    public class ILGameScene_Fix : IUI
    {
        public override void InitUI(SceneObject go) { }
        public void OnConnected() => mGo.Name += " OnConnected";
    }
}

namespace HotFix_Project.InGameSinglePlay
{
    public class LocalServerSP_Fix : IUI
    {
        public override void InitUI(SceneObject go) { }

        public static void ServerInit(InGameSceneSP.SceneParams scene, ILGameRuntimeSP.Params server, Curve widthToView) =>
            throw new InvalidOperationException("a fault of the module");
    }
}
