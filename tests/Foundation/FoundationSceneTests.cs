/*
 * Runs settings, log, pools, sounds, animations and picture helpers in a stepped engine and checks
 * what shows from outside. A scene test builds its objects under Root, lets frames pass with Step
 * and then asserts, so the number of steps decides which timers and fades have ended. A frame
 * lasts .02 seconds: 60 steps are 1.2 seconds, just past a timer of 1. Settings, pools and sounds
 * are reached through static members, so their state outlives a single call and the order of the
 * calls within a test matters.
 */
using System.Numerics;
using Engine;
using Game;

namespace Tests;

/// <summary>Settings, log, sounds and pools, as they work in running scenes.</summary>
public class FoundationSceneTests : EngineTest
{
    /// <summary>
    /// Counts what the pool does to a copy. Starts goes up again when a returned copy is reused, so
    /// it tells a renewed start from a mere activation.
    /// </summary>
    sealed class Beetle : Component
    {
        public int Starts, Returns, Calls;

        protected override void OnStart()
        {
            Starts++;
            // A timer of one second that is still open when the copy goes back; Calls stays 0 only
            // if the return drops it.
            this.After(1, () => Calls++);
        }

        public void OnDeSpawn() => Returns++;
    }

    [Fact]
    public void Preferences_tell_only_their_own_changes_and_survive()
    {
        GameSettings settings = GameSettings.Inst;
        List<string> heard = [];
        settings.OnMusicChanged.Add(() => heard.Add("sound"));
        settings.OnSwiperChanged.Add(() => heard.Add("steering"));
        Assert.Equal((true, SwiperInputType.Swiper, true), (settings.SoundEnable, settings.SwiperType, settings.VoiceChatStatus));

        // Saving with nothing changed must tell nobody. After the change below, the first save
        // tells the sound listeners once and the second has nothing new to tell, which leaves a
        // single entry in the list.
        settings.SavePlayerSettings();
        settings.SoundEnable = false;
        settings.SavePlayerSettings();
        settings.SavePlayerSettings();
        Assert.Equal(["sound"], heard);

        // The settings are asked for through Inst again after the reset, not through the local
        // variable, so the check reads what was saved. MusicEnable was not touched and must not
        // follow SoundEnable.
        Frames.Reset();
        Assert.False(GameSettings.Inst.SoundEnable);
        Assert.True(GameSettings.Inst.MusicEnable);
    }

    [Fact]
    public void Alt_and_return_switch_to_the_full_screen_and_escape_leaves_it()
    {
        GameSettings settings = GameSettings.Inst;
        // Holds the keys for two frames, then lets go and runs one more, so that the next press
        // counts as a new one. Without the Clear, UnionWith would add the next keys to those still
        // held.
        void Press(params Key[] keys)
        {
            Device.Input.Keys.UnionWith(keys);
            Step(2);
            Device.Input.Keys.Clear();
            Step();
        }
        Press(Key.LeftAlt, Key.Return);
        Assert.True(settings.FullScreen && Application.FullScreen);
        Press(Key.Escape);
        Assert.False(settings.FullScreen || Application.FullScreen);
        // Escape outside the full screen must leave it off; a plain toggle would switch it on
        // here.
        Press(Key.Return);
        Press(Key.Escape);
        Assert.False(settings.FullScreen);
    }

    /// <summary>
    /// Six characters pass and seven do not, while a lone letter or an empty name is refused too.
    /// The ideographic space and the tab count as blanks just like the ordinary space, and a rude
    /// word is also found inside a longer one, as in "xrudex".
    /// </summary>
    [Theory]
    [InlineData("小明", true)]
    [InlineData("一二三四五六", true)]
    [InlineData("一二三四五六七", false)]
    [InlineData("a", false)]
    [InlineData("a b", false)]
    [InlineData("a\u3000b", false)]
    [InlineData("a\tb", false)]
    [InlineData("", false)]
    [InlineData("the rude one", false)]
    [InlineData("xrudex", false)]
    public void A_name_is_neither_too_long_nor_rude(string name, bool valid)
    {
        List<SensitiveWordInfo> before = LocalResources.SensitiveWordTable;
        // The entries carry blanks on purpose. " rude " has to be trimmed to be found in "xrudex",
        // and the entry that is only a blank has to be passed over, or trimming it would leave a
        // word that every name contains. The table is static, so the former one is put back after
        // the check.
        LocalResources.SensitiveWordTable = [new SensitiveWordInfo { Name = " " }, new SensitiveWordInfo { Name = " rude " }];
        Assert.Equal(valid, GameSettings.ValidateName(name));
        LocalResources.SensitiveWordTable = before;
    }

    [Fact]
    public void What_is_logged_lands_in_a_file_with_the_start_marked()
    {
        new SceneObject("log", Root).Add<ErrorLogger>();
        // A second logger in the same run must not mark the start again or write each message
        // twice over.
        new SceneObject("second", Root).Add<ErrorLogger>();
        Task.Run(() => Log.Warning("from another thread"), TestContext.Current.CancellationToken).Wait(TestContext.Current.CancellationToken);
        Log.Error("broken");
        // The error above is intended, so it is taken out of the errors collected by the test
        // base.
        Errors.Clear();
        string text = File.ReadAllText(ErrorLogger.LogFilePath);
        // Split gives one piece more than there are marks, so 2 pieces mean exactly one "Game
        // Start" despite the two loggers.
        Assert.Equal(2, text.Split("Game Start").Length);
        Assert.Contains("Warning:", text);
        Assert.Contains("\nfrom another thread\n", text);
        Assert.Contains("\nbroken\n", text);
    }

    [Fact]
    public void A_copy_from_a_pool_begins_as_if_it_were_new()
    {
        new SceneObject("pools", Root).Add<PoolSpawner>();
        SceneObject template = new("beetle"), wing = new("wing", template);
        template.Add<Beetle>();
        template.LocalPosition = new Vector3(1, 2, 0);
        // The child is switched off in the template, so a reused copy must have it off again,
        // although the test switches it on in between.
        wing.SetActive(false);

        SceneObject first = PoolSpawner.Spawn(template);
        Step();
        Beetle beetle = first.Get<Beetle>()!;
        first.LocalPosition = new Vector3(9, 9, 0);
        first.Children[0].SetActive(true);
        PoolSpawner.DeSpawn(first);
        // The second return must do nothing: Returns stays 1, and the copy must not lie in the
        // pool twice, or the two spawns further down would both hand out the same object.
        PoolSpawner.DeSpawn(first);
        Assert.Equal((1, 1, false), (beetle.Starts, beetle.Returns, first.Active));
        // 1.2 seconds pass, longer than the timer that OnStart set, so a timer that survived the
        // return would have raised Calls.
        Step(60);
        Assert.Equal(0, beetle.Calls);

        SceneObject again = PoolSpawner.Spawn(template), other = PoolSpawner.Spawn(template);
        Assert.Same(first, again);
        Assert.NotSame(first, other);
        Assert.Equal(new Vector3(1, 2, 0), again.LocalPosition);
        Assert.False(again.Children[0].Active);
        Step();
        // The reused beetle has started a second time, the fresh one once. Both need the step
        // before this, since OnStart has not run right after Spawn.
        Assert.Equal((2, 1), (beetle.Starts, other.Get<Beetle>()!.Starts));
    }

    [Fact]
    public void Pooled_effects_go_back_by_themselves_and_a_pool_ends_with_its_scene()
    {
        Scenes.Replace("first");
        new SceneObject("pools", Root).Add<PoolSpawner>();
        // The template has no parent, so it does not belong to the first scene and can still be
        // copied after the change of scene.
        SceneObject template = new("effect");
        Poolable settings = template.Add<Poolable>();
        (settings.m_AutoDestroy, settings.m_AutoDestroyTime) = (true, .5f);
        SceneObject effect = PoolSpawner.Spawn(template);
        // .6 seconds, just past the .5 after which the effect returns by itself. It is then
        // inactive but alive, and the next Spawn hands out the same object.
        Step(30);
        Assert.True(effect.Alive() && !effect.Active);
        Assert.Same(effect, PoolSpawner.Spawn(template));

        // The new scene has no PoolSpawner. Spawn still gives an active copy, but with no pool to
        // take it back DeSpawn destroys it.
        Scenes.Replace("next");
        effect = PoolSpawner.Spawn(template);
        Assert.True(effect.Active);
        PoolSpawner.DeSpawn(effect);
        Assert.False(effect.Alive());
    }

    [Fact]
    public void A_pool_makes_copies_ahead_and_puts_back_no_more_than_it_is_told()
    {
        SceneObject template = new("effect"), spark = new("spark", template), tail = new("tail", spark), apart = new("apart") { Layer = 3 };
        Poolable settings = template.Add<Poolable>();
        settings.m_ReservedCount = 3;
        SceneObject pools = new("pools", Root);
        // The owner is off while the fields are set, so the pool reads them only when it is
        // switched on. The three copies are then made at once, without a step.
        pools.SetActive(false);
        PoolSpawner pool = pools.Add<PoolSpawner>();
        (pool.ReservedPoolables, pool.MaxResetDepth, pool.NoDefaultRootLayer) = ([settings], 1, 1 << 3);
        pools.SetActive(true);
        Assert.Equal(3, PoolSpawner.ReservedCount);

        // Three copies come from the reserve and the fourth is made on demand. ReservedCount then
        // reads 4 with all of them in use, so it counts copies handed out as well as waiting ones.
        SceneObject[] used = [.. Enumerable.Range(0, 4).Select(_ => PoolSpawner.Spawn(template))];
        Assert.Equal(4, PoolSpawner.ReservedCount);
        Assert.All(used, one => Assert.Same(PoolSpawner.DefaultRoot, one.Parent));
        // NoDefaultRootLayer is a bit mask: 1 << 3 names layer 3, the layer of this template,
        // whose copies therefore stay out of DefaultRoot.
        Assert.NotSame(PoolSpawner.DefaultRoot, PoolSpawner.Spawn(apart).Parent);

        SceneObject moved = used[0].Children[0];
        // Moves the child and the grandchild alike. With MaxResetDepth 1 the pool puts back only
        // the child, at depth 1, so its X returns to 0 while the grandchild keeps 5.
        moved.LocalPosition = moved.Children[0].LocalPosition = new Vector3(5, 0, 0);
        PoolSpawner.DeSpawn(used[0]);
        Assert.Same(used[0], PoolSpawner.Spawn(template));
        Assert.Equal((0, 5), (moved.LocalPosition.X, moved.Children[0].LocalPosition.X));

        PoolSpawner.ClearCache(Poolable.Priority.High);
        Assert.Equal(0, PoolSpawner.ReservedCount);
    }

    [Fact]
    public void A_sound_for_the_first_showing_is_not_heard_again_but_a_source_is_each_time()
    {
        SceneObject shown = new("shown", Root), other = new("other", Root);
        PlayOnEnable first = shown.Add<PlayOnEnable>();
        // 8000 samples at 8000 a second make one second of sound.
        Sound clip = new("hello", new short[8000], 8000);
        (first.m_Audio, first.PlayOnActiveInHierarchy) = (new AudioItem { clip = clip }, true);
        other.Add<PlayAudioOnEnable>();
        SoundSource source = other.Add<SoundSource>();
        source.Sound = new("each time", new short[8000], 8000);
        // Searches the whole scene, because the clip is played by a source that the test does not
        // hold.
        int Heard() => Scenes.GetAll<SoundSource>().Count(one => one.Playing && one.Sound == clip);
        Step(1);
        Assert.Equal((1, true), (Heard(), source.Playing));

        foreach (SceneObject thing in new[] { shown, other }) thing.SetActive(false);
        Assert.False(source.Playing);
        // Two seconds, twice the length of the clip, so a first playing that went on would be over
        // and could not be mistaken for a second one.
        Step(100);
        foreach (SceneObject thing in new[] { shown, other }) thing.SetActive(true);
        Step(1);
        Assert.Equal((0, true), (Heard(), source.Playing));
    }

    [Fact]
    public void An_effect_is_not_heard_twice_at_once_and_ends_only_its_own_sound()
    {
        Sound clip = new("second", new short[8000], 8000), word = new("word", new short[8000], 8000);
        AudioItem item = new() { clip = clip }, same = new() { clip = clip }, voice = new() { clip = word };
        Step();
        Assert.NotNull(SoundManager.PlayOnce(item));
        // Another item with the same clip is refused as well, so the clip decides and not the
        // item.
        Assert.Null(SoundManager.PlayOnce(same));
        SoundManager.PlayNarrator(voice);
        SoundManager.PlayNarrator(voice);
        // The second call must not lay the voice over itself: one source plays the word, whether
        // the call restarted it or was ignored.
        Assert.Single(Scenes.GetAll<SoundSource>(), source => source.Playing && source.Sound == word);
        Step(70);

        // The voice's source is free again and may now play the effect.
        SoundSource effect = SoundManager.PlayOnce(item)!, second = SoundManager.PlayOnce(new AudioItem { clip = new("third", new short[8000], 8000) })!;
        // Starting the voice anew may stop only a source that still plays the voice. Stopping the
        // one it used last time would cut off the effect that may now be playing there.
        SoundManager.PlayNarrator(voice);
        Assert.True(effect.Playing && second.Playing);

        SoundManager.Enable(false);
        Step(10);
        Assert.Null(SoundManager.PlayOnce(item));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_loop_fades_in_and_out_even_if_sounds_are_switched_off_meanwhile(bool soundsStayOn)
    {
        AudioItem item = new() { clip = new("rain", new short[800], 8000), volume = .8f };
        SoundSource rain = SoundManager.PlayLoop(item, 2)!;
        // About half of the fade of 2 seconds, so half of .8. Stopping then fades from the .4
        // reached, not from .8: after half of its one second .2 is left. The tolerance of .01
        // allows for one frame more or less.
        Step(51);
        Assert.Equal(.4f, rain.Volume, .01f);
        SoundManager.Enable(soundsStayOn);
        SoundManager.StopLoop(item, 1);
        Step(26);
        Assert.Equal(.2f, rain.Volume, .01f);
        Step(26);
        Assert.False(rain.Playing);
    }

    [Fact]
    public void Music_that_is_switched_back_on_at_once_stays()
    {
        Scenes.Replace("first");
        BGMCtrl music = new SceneObject("music", Root).Add<BGMCtrl>();
        music.m_Path = "music-lobby";
        Step(20);
        SoundSource first = music.AudioSource!;
        music.SetPlay(false);
        // .1 seconds later the old source is still fading out. Switching on again must give a
        // source that this fade does not take along, so the first one is gone in the end and
        // another plays at full volume.
        Step(5);
        music.SetPlay(true);
        Step(100);
        Assert.False(first.Alive());
        Assert.Equal((true, 1), (music.AudioSource!.Playing, music.AudioSource.Volume));

        Scenes.Replace("next");
        Step(5);
        // The music outlives its scene for a moment in order to fade. Neither FadeTo nor Play on
        // the controller of the ended scene may bring it back, so no source is left afterwards.
        Assert.Single(Scenes.GetAll<SoundSource>());
        music.FadeTo(1, .1f);
        music.Play();
        Step(100);
        Assert.Empty(Scenes.GetAll<SoundSource>());
    }

    [Fact]
    public void Pieces_of_a_list_follow_each_other_and_the_next_scene_goes_on_with_it()
    {
        string Piece(BGMCtrl music) => music.AudioSource!.Sound!.Name;
        // The path is set before the component is added, and its blanks separate the pieces of the
        // list.
        BGMCtrl Begin() => (BGMCtrl)new SceneObject("music", Root).Add(new BGMCtrl { m_Path = "coin open close" });
        BGMCtrl first = Begin();
        Step(5);
        Assert.Equal("coin", Piece(first));
        // Turns the length of the piece plus .2 seconds into frames: a piece of one second gives
        // 1.2 / .02, or 60 steps, enough to reach the next.
        Step((int)((first.AudioSource!.Sound!.Length + .2) / .02));
        Assert.Equal("open", Piece(first));
        // The results of a match hide the page that their music belongs to.
        first.Owner.SetActive(false);
        Step((int)((first.AudioSource.Sound!.Length + .2) / .02));
        Assert.Equal("close", Piece(first));
        first.Owner.Destroy();
        // "close" was the last piece, so going on with the list means coming round to "coin" and
        // not repeating "close".
        BGMCtrl second = Begin();
        Step(5);
        Assert.Equal("coin", Piece(second));
    }

    [Fact]
    public void Music_steps_back_for_an_animation_but_does_not_return_once_it_is_off()
    {
        BGMCtrl music = new SceneObject("music", Root).Add<BGMCtrl>();
        (music.m_Path, music.m_Volume) = ("music-lobby", .8f);
        PlayObjectFx effect = new SceneObject("bell", Root).Add<PlayObjectFx>();
        effect.m_Animator = effect.Owner.Add<Animator>();
        effect.m_Animator.Clips = [new() { Name = "Click", Length = 1 }, new() { Name = "Open" }, new() { Name = "Close" }];
        effect.m_AnimationClipName = "Click";
        effect.m_TriggerName = "Open";
        effect.m_TriggerNameBack = "Close";
        effect.m_AniTime = .5f;
        Step(20);

        effect.PlayAniFadeBGM();
        Step(10);
        Assert.Equal(.2f, music.AudioSource!.Volume, .01f);
        effect.PlayAni();
        Assert.Equal("Click", effect.m_Animator.Current);
        effect.RestoreBGMvolume();
        // The volume returns to the controller's own .8, not to 1.
        Step(60);
        Assert.Equal(.8f, music.AudioSource.Volume, .01f);

        effect.ClickToPlayAni();
        // The second click falls within the .5 seconds of m_AniTime and is ignored; otherwise it
        // would already play "Close". After 30 steps, or .6 seconds, a click is taken again.
        effect.ClickToPlayAni();
        Assert.Equal("Open", effect.m_Animator.Current);
        Step(30);
        effect.ClickToPlayAni();
        Assert.Equal("Close", effect.m_Animator.Current);

        music.SetPlay(false);
        effect.PlayAniFadeBGM();
        // 1.2 seconds outlast the "Click" clip of one second, so the point where the volume would
        // return has passed and still no source was made.
        Step(60);
        Assert.Null(music.AudioSource);
    }

    [Fact]
    public void Small_animations_mirror_their_left_frames_and_fall_back_to_the_idle_one()
    {
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(Files.Data).FullName, "moves.csv"),
            "Name,Loop,RandomStart,Up,Down,Left\nIdle,true,false,0,1,2\nJump,false,false,3|4,3|4,5|6\n");
        Sprite[] sheet = [.. Enumerable.Range(0, 7).Select(static i => Sprites.Find($"head-{i}"))];
        Errors.Clear();
        SpriteSheetAnimator animator = new SceneObject("frog", Root).Add<SpriteSheetAnimator>();
        animator.m_SpriteSheet = [.. sheet];
        animator.m_AnimatedSprite = animator.Owner.Add<SpriteRenderer>();
        animator.m_AnimationTable = new DynamicTextAsset(Path.Combine(Files.Data, "moves.csv"));
        Step();
        // X outweighs Y, so the frog looks sideways. The table has frames for the left only, and
        // looking right shows those mirrored by a scale of -1.
        animator.SetDirection(new Vector2(.8f, .6f));
        Assert.Equal(-1, animator.Owner.Scale.X);
        animator.Play("Jump");
        Assert.Same(sheet[5], animator.m_AnimatedSprite.Sprite);
        // Jump does not loop: its left frames 5 and 6 show for 6 steps each, then the left frame
        // of Idle, number 2, takes over.
        Step(6);
        Assert.Same(sheet[6], animator.m_AnimatedSprite.Sprite);
        Step(6);
        Assert.Same(sheet[2], animator.m_AnimatedSprite.Sprite);
    }

    [Fact]
    public void Photos_are_cropped_to_the_middle_and_shrunk_to_fit()
    {
        Picture photo = new(400, 300);
        for (int i = 0; i < photo.Pixels.Length; i++) photo.Pixels[i] = 0xFF000000 | (uint)(i % 400 * 255 / 399);
        Picture square = TextureUtility.CropTexture(photo);
        // A strip of (400 - 300) / 2 = 50 pixels goes on either side, so the first pixel left is
        // number 50 of the photo's row. A picture that is square already is handed back itself,
        // not copied.
        Assert.Equal((300, 300, photo.Pixels[50]), (square.Width, square.Height, square.Pixels[0]));
        Assert.Same(square, TextureUtility.CropTexture(square));

        Picture small = TextureUtility.RescaleAndKeepAspect(photo, 100);
        Assert.Equal((100, 75), (small.Width, small.Height));
        // Column 50 of 100 covers the photo from column 200 on, where the gradient is 200 * 255 /
        // 399 = 127.
        Assert.InRange((int)(small.Pixels[50] & 255), 125, 130);

        Picture round = TextureUtility.GenerateRoundCornerTexture(square, 30);
        Assert.Equal((0u, square.Pixels[30]), (round.Pixels[0], round.Pixels[30]));

        TextureUtility.BlitTexture(square, 0, 0, photo, 0, 0, 1, 1);
        // Position 0, 0 is the first pixel of the last stored row, one row's width from the end,
        // so y counts from below. The gradient gave the two pixels 31 and 0 before, so they match
        // only through the blit.
        Assert.Equal(square.Pixels[^300], photo.Pixels[^400]);
    }
}
