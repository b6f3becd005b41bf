using System.Diagnostics;
using Engine;
using Game;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Audio;
using Microsoft.Xna.Framework.Graphics;

namespace Desktop;

/// <summary>The window of the game. It runs one frame for each picture of the display (vsync).</summary>
sealed class Window : Microsoft.Xna.Framework.Game
{
    const string c_Name = "甜豆蛇";

    /// <summary>What a frame may take before it leaves further drawings to the next; a screen that opens takes two or three pictures of the display.</summary>
    public static readonly TimeSpan DrawingTime = TimeSpan.FromMilliseconds(30);

    /// <summary>While nobody sees the window: enough for an online match to hear its server.</summary>
    const int c_HiddenRate = 10;

    /// <summary>Asked for while nothing lowers the rate: then it is the display's, or this where the display doesn't say.</summary>
    const int c_UsualRate = 60;

    /// <summary>Leaves room for the music, a mouthful and a row of kills at once: what is louder than the device can play is cut off, and crackles.</summary>
    const float c_Loudness = .6f;

    /// <summary>No frame takes so many seconds: the machine slept, and the game goes on where it was.</summary>
    const double c_Sleep = 10;

    /// <summary>Bytes of rendered pictures that stay on the disk. Each width that the window ever had makes a set of some 50 MB.</summary>
    const long c_PictureCache = 300L << 20;

    readonly GraphicsDeviceManager m_Graphics;
    readonly Options m_Options;

    /// <summary>What needs no window is read while it comes up.</summary>
    readonly Task m_Content;
    readonly Stopwatch m_Watch = Stopwatch.StartNew();
    double m_LastFrame;

    /// <summary>When the next frame may end at the earliest.</summary>
    double m_Due;

    Cover? m_Cover;

    /// <summary>Drawn beside the start, and set once it is there.</summary>
    Task<Picture>? m_Icon;

    readonly WindowPlace m_Place;

    // Before the library begins, which the base class sees to.
    static Window()
    {
        NativeHeap.KeepSmall();
        // The graphics driver Mesa keeps compiled shaders in a file, and ends the program with a bus error where the disk is full. There are only two.
        LibrarySettings.Set("MESA_SHADER_CACHE_DISABLE", "true");
        Speakers.SilenceErrors();
        Sdl.ShowCharacterLists();
        Sdl.Introduce(c_Name);
    }

    public Window(Options options)
    {
        m_Options = options;
        Renderer.Prepare();
        // The scenes belong to the thread that asks for them first.
        _ = Scenes.Kept;
        m_Content = Task.Run(GameContent.Register);
        m_Place = new WindowPlace(Window);
        // Known before the first frame, so that no window shows up first.
        Application.FullScreen = options.Shots == null && GameSettings.StartsInFullScreen;
        m_Graphics = new GraphicsDeviceManager(this)
        {
            HardwareModeSwitch = false,
            SynchronizeWithVerticalRetrace = true,
            GraphicsProfile = GraphicsProfile.HiDef,
            PreferredDepthStencilFormat = DepthFormat.None,
        };
        Prefer(Application.FullScreen);
        m_Graphics.PreparingDeviceSettings += static (_, settings) =>
            settings.GraphicsDeviceInformation.PresentationParameters.RenderTargetUsage = RenderTargetUsage.PreserveContents;
        IsFixedTimeStep = false;
        IsMouseVisible = true;
        InactiveSleepTime = TimeSpan.Zero;
        Window.Title = c_Name;
        Window.AllowUserResizing = true;
    }

    public MonoDevice Device { get; private set; } = null!;

    protected override void Initialize()
    {
        base.Initialize();
        (int, int)? size = m_Options.Shots == null ? null : (1920, (int)Math.Round(1920 / m_Options.Shape));
        Device = new MonoDevice(GraphicsDevice, new MonoInput(this), size);
        Renderer.Device = Device;
        m_Content.GetAwaiter().GetResult();
        Backend.MatchArena.Read();
        SimulatedPhone.TurnOn(m_Options.Channel);
        if (m_Options.Shots != null) return;
        RenderBudget.PerFrame = DrawingTime;
        Device.TakesText = false;
        m_Place.Restore();
        m_Cover = new Cover(Window.Handle);
        m_Icon = Task.Run(static () => Sprites.Render("mascot"));
        Task.Run(static () => Game.LocalStorageManager.Trim(Sprites.Cache, c_PictureCache, int.MaxValue, TimeSpan.MaxValue));
        if (Open()) DrawFirst();
        else Exit();
    }

    /// <summary>The window shows up with its first picture, which would otherwise still be cut to the size that the library gives every window at first.</summary>
    void DrawFirst()
    {
        GraphicsDevice.Present();
        Draw(new GameTime());
    }

    /// <summary>What the command line names, or the game itself; false when there is no such screen.</summary>
    bool Open()
    {
        if (m_Options.Arena) ArenaWatch.Open();
        else if (m_Options.Match is { } match) Stage.Play(match);
        else if (m_Options.Editor is { } editor) Stage.Edit(editor);
        else if (m_Options.Screen is { } screen) return Stage.Show(screen);
        else Scenes.Load(IntroUI.SceneName);
        return true;
    }

    protected override void Draw(GameTime time)
    {
        if (m_Options.Shots != null) return;
        Follow();
        double now = m_Watch.Elapsed.TotalSeconds;
        double passed = now - m_LastFrame;
        Frames.Step(passed < c_Sleep ? passed : 0);
        m_LastFrame = now;
        if (m_Options.Timed && LobbyHomeManager.Inst != null) TellTime("the lobby");
        else if (m_Options.Timed && UILobby.Current?.CurrentPopup() is { } question) TellTime($"{question.Owner.Name}, which waits for the player");
        if (EndSignals.HaveCome) Application.Quit();
        if (Application.Quitting) Exit();
    }

    void TellTime(string reached)
    {
        Console.WriteLine($"{(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds:F1} s from the start to {reached}");
        Exit();
    }

    protected override void OnExiting(object sender, ExitingEventArgs args)
    {
        if (!Application.Quitting && !UILobby.MayQuit())
        {
            args.Cancel = true;
            return;
        }
        m_Place.Keep();
        Application.Quit();
        // The game may have quit by itself in this frame, and written its settings before.
        Store.Flush();
        base.OnExiting(sender, args);
    }

    protected override void EndDraw()
    {
        base.EndDraw();
        int rate = Application.Paused ? c_HiddenRate : Math.Clamp(Application.FrameRate, 1, c_UsualRate);
        bool isDisplays = rate == c_UsualRate;
        // One more, for the fraction that the system leaves out.
        if (isDisplays) rate = Math.Max(rate, Sdl.DisplayRate(Window.Handle) + 1);
        // A display makes the program wait by itself, now a little longer and now shorter. Without a graphics card none does, and all cores would draw
        // pictures that nobody can see.
        double now = m_Watch.Elapsed.TotalSeconds, frame = 1.0 / rate, early = m_Due - now - (isDisplays ? frame : 0);
        if (early > 0) Thread.Sleep(TimeSpan.FromSeconds(early));
        m_Due = Math.Max(m_Due, now) + frame;
    }

    void Prefer(bool fullScreen)
    {
        DisplayMode display = GraphicsAdapter.DefaultAdapter.CurrentDisplayMode;
        m_Graphics.IsFullScreen = fullScreen;
        (m_Graphics.PreferredBackBufferWidth, m_Graphics.PreferredBackBufferHeight) = fullScreen ? (display.Width, display.Height) : m_Place.Size;
    }

    void Follow()
    {
        if (m_Icon is { IsCompletedSuccessfully: true })
        {
            Sdl.SetIcon(Window.Handle, m_Icon.Result);
            m_Icon = null;
        }
        if (m_Graphics.IsFullScreen != Application.FullScreen)
        {
            Prefer(Application.FullScreen);
            m_Graphics.ApplyChanges();
            if (!Application.FullScreen) m_Place.Restore();
        }
        else if (!Application.FullScreen && !Application.Paused) m_Place.Follow();
        if (Application.WindowSize is { } size)
        {
            (m_Graphics.PreferredBackBufferWidth, m_Graphics.PreferredBackBufferHeight) = size;
            m_Graphics.ApplyChanges();
            Application.WindowSize = null;
        }
        if (IsMouseVisible != Application.PointerVisible)
        {
            IsMouseVisible = Application.PointerVisible;
            // A hand that steers blindly would click into other programs.
            Sdl.KeepPointer(Window.Handle, !IsMouseVisible);
        }
        Application.Pause(Sdl.IsMinimized(Window.Handle) || m_Cover?.IsHidden == true);
        Sdl.KeepAwake(InGameScene.Inst != null && !Application.Paused);
        SoundEffect.MasterVolume = Application.Paused ? 0 : c_Loudness;
        Speakers.Watch();
    }
}
