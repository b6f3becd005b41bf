/*
 * Checks how records turn into bytes or JSON and back, and how frames are found in a byte stream.
 * A record goes through LightMessageEncoder into a packet and through LightMessageDecoder back,
 * which gives null for a packet it cannot read; Filled builds records by reflection where a test
 * runs over many types. Link replaces the socket: what it sends is kept in Frames, and Receive
 * feeds bytes to the frame parser, which passes packets to OnDecodePacket. The test with damaged
 * frames changes the static debug level and has to put it back.
 */
using System.Net;
using System.Reflection;
using System.Text;
using Game;
using GameMessages;
using LightNet;

namespace GameMessages
{
    /// <summary>
    /// Fields are packed in the order of their declaration, so moving one changes the bytes that
    /// Packed expects.
    /// </summary>
    public class Packing
    {
        public int number;
        public ushort small;
        /// <summary>
        /// The attribute holds for both fields: "abcdef" is cut to 61626364 and "ab" is filled up
        /// to 61620000, four bytes each and no end mark after them.
        /// </summary>
        [FixedSizeString(4)] public string cut = "", padded = "";
        public uint[] many = [];
        /// <summary>
        /// The count takes one byte here, against two for the arrays without this attribute, so 255
        /// elements are the most that fit.
        /// </summary>
        [ArrayCountUseByte] public byte[] few = [];
        [PackFloatAsUInt16(20)] public float wrapped;
        [PackFloatAsInt8NoScale] public System.Numerics.Vector2[] points = [];
        public UdpEvent kind;
    }
}

namespace Tests
{
    public class WireTests : EngineTest
    {
        /// <summary>
        /// The packed array may be longer than the record, so only its first length bytes count.
        /// Arguments are evaluated from left to right, so length is set before it is read.
        /// </summary>
        static string Hex(object record) => System.Convert.ToHexString(LightMessageEncoder.PackBinary(record, out int length), 0, length);

        /// <summary>
        /// Numbers are little-endian. In the first case .6 and -.8 become 15360 (003C) and -20480
        /// (00B0), which is 25600 steps to one, and the flag takes one byte.
        /// </summary>
        public static TheoryData<object, string> Packed => new()
        {
            { new CmdTurn { targetDir = new(.6f, -.8f), accelarating = true }, "003C00B001" },
            { new CmdRelayChatChannelForward_2 { length = 3, data = "abc", authKey = "k" }, "00030000006162630000000000" + "6B00" },
            { new CmdPing { i = -1 }, "FFFFFFFF" },
            { new CmdEndWitness(), "" },
            {
                new Packing
                {
                    // The value 30 lies beyond the range and wraps: 002C is 11264, which is 30 *
                    // 2560 - 65536. The points lose their fractions towards zero, so 3.7 gives 03
                    // and -2.2 gives FE.
                    number = -2, small = 0x1234, cut = "abcdef", padded = "ab", few = [7, 8], wrapped = 30,
                    points = [new(3.7f, -2.2f)], kind = UdpEvent.UnionMatchMemberChanged,
                },
                "FEFFFFFF" + "3412" + "61626364" + "61620000" + "0000" + "020708" + "002C" + "0100" + "03FE" + "01000000"
            },
        };

        [Theory, MemberData(nameof(Packed))]
        public void A_record_packs_to_these_bytes(object record, string bytes) => Assert.Equal(bytes, Hex(record));

        /// <summary>Fills every field with another value, so that two fields in the wrong order do not pass for each other.</summary>
        static object Filled(Type type, ref int seed)
        {
            // The seed is passed by reference and grows with each call, nested ones too, so
            // neighbouring fields get different numbers.
            seed++;
            if (type == typeof(string)) return $"文{seed}";
            if (type == typeof(bool)) return seed % 2 == 0;
            // These survive being packed in steps, whatever the range.
            if (type == typeof(float)) return .78125f / (1 << seed % 4);
            // Quarters are exact in binary, so nothing is lost in writing and reading them.
            if (type == typeof(double)) return seed * .25;
            if (type == typeof(System.Numerics.Vector2)) return new System.Numerics.Vector2(.78125f / (1 << seed % 4), .390625f);
            if (type.IsEnum) return Enum.ToObject(type, seed % 100);
            // Staying below 100 keeps the value within the range of a signed byte, the narrowest
            // number.
            if (type.IsPrimitive) return System.Convert.ChangeType(seed % 100, type);
            if (type.IsArray)
            {
                // One to three elements, so an array is never empty and its count fits in one
                // byte. Entered with seed 3, a string array gets 1 + 4 % 3 = 2 elements, "文5" and
                // "文6".
                Array array = Array.CreateInstance(type.GetElementType()!, 1 + seed % 3);
                for (int i = 0; i < array.Length; i++) array.SetValue(Filled(type.GetElementType()!, ref seed), i);
                return array;
            }
            object record = Activator.CreateInstance(type)!;
            // The record is held as a boxed object, so setting fields works for structs as well as
            // classes. A type that contains itself would recurse without end.
            foreach (FieldInfo field in Engine.MemberMap.Of(type).Fields) field.SetValue(record, Filled(field.FieldType, ref seed));
            return record;
        }

        [Fact]
        public void Every_message_comes_back_as_it_was_sent()
        {
            int seed = 0, count = 0;
            foreach (Type type in typeof(CmdTurn).Assembly.GetTypes().Where(type => LightMessageRegister.GetMessageID(type) != 0))
            {
                object record = Filled(type, ref seed);
                BinaryPacket packet = LightMessageEncoder.PackMessage(record);
                object? back = LightMessageDecoder.UnPackMessage(packet);
                Assert.IsType(type, back);
                // The text is taken before the record is packed again, so it cannot change with
                // the second packet. Comparing packets spares the records an equality of their
                // own.
                string sent = Encoding.UTF8.GetString(packet.data, 0, packet.Length);
                BinaryPacket again = LightMessageEncoder.PackMessage(back);
                Assert.Equal(sent, Encoding.UTF8.GetString(again.data, 0, again.Length));
                count++;
            }
            // Guards the filter above: if it matched no type, the loop would pass without testing
            // anything.
            Assert.InRange(count, 750, 800);
        }

        /// <summary>
        /// Packing takes such a number without complaint; it is the decoder that turns the whole
        /// record down.
        /// </summary>
        [Theory]
        [InlineData(float.NaN)]
        [InlineData(float.NegativeInfinity)]
        public void A_number_that_is_not_finite_is_no_record(float number) =>
            Assert.Null(LightMessageDecoder.UnPackMessage(LightMessageEncoder.PackMessage(new RpcPlayerInfoSync { playerInfo = new() { score = number } })));

        [Fact]
        public void Json_has_the_public_fields_and_reads_over_the_defaults()
        {
            Assert.Equal("""{"msg_id":8002,"msg":{"roleID":7}}""", LightMessageEncoder.PackJsonMessageID(8002, new CmdMsgHeartBeat { roleID = 7 }));
            Assert.Equal("""{"centerFrom":{"x":1.5,"y":2},"radiusFrom":0,"centerTo":{"x":0,"y":0},"radiusTo":0,"duration":0,"delay":0}""",
                Json.Write(new RpcProtectedAreaSync { centerFrom = new(1.5f, 2) }));
            // Bytes are written as an array of numbers, not as Base64 text.
            Assert.Equal("""{"id":0,"seq":0,"end":false,"data":[1,255]}""", Json.Write(new CmdVoiceChat { data = [1, 255] }));
            Assert.DoesNotContain("expiredTimeLeft", Json.Write(new GameMessages.SkinInfo()));
            // An enum is read from its number, and a member the record does not know is skipped
            // with all that is nested in it.
            Assert.Equal(GamePlayMode.CUSTOMROOM, Json.Read<WitnessItemInfo>("""{"battleType":90,"unheard":{"of":1}}""")!.battleType);

            HttpResponseSettings settings = Json.Read<HttpResponseSettings>("""{"pTokenGrade":1,"gamePlayGrades":null}""")!;
            // Only pTokenGrade was in the text; the other two keep the values the constructor gave
            // them.
            Assert.Equal((1, 600f, 0), (settings.pTokenGrade, settings.reportTime, settings.errorCode));
            Assert.Equal([30081u, 30211u], settings.whiteMsgIDTcpHttpList);
            // An explicit null replaces the default table and the grade falls to 0, while
            // untouched settings give 4 for the same mode.
            Assert.Equal(0, settings.GetGamePlayGrade(GamePlayMode.BATTLEROYALE, SpecialGameType.UNLIMIT_FIRE));
            Assert.Equal(4, new HttpResponseSettings().GetGamePlayGrade(GamePlayMode.BATTLEROYALE, SpecialGameType.UNLIMIT_FIRE));
        }

        [Fact]
        public void What_is_missing_or_too_long_is_not_sent()
        {
            Assert.Throws<InvalidOperationException>(() => LightMessageEncoder.PackMessage(new CmdDebug()));
            // 256 is the first count that does not fit in the single byte before the array.
            Assert.Throws<OverflowException>(() => LightMessageEncoder.PackBinary(new Packing { few = new byte[256] }, out _));
            Assert.ThrowsAny<ArgumentException>(() => LightMessageEncoder.PackMessage(new CmdDebug { cmd = new string('x', 65536) }));
            Assert.Equal(0, LightMessageEncoder.PackMessage(new HttpRequestTBWhellInfo()).Length);
        }

        static byte[] Bytes(string hex) => System.Convert.FromHexString(hex);

        [Theory]
        [InlineData(9010, "FFFF00")]                // 65535 names in one byte
        [InlineData(8113, "6162")]                  // a text without its end
        [InlineData(9009, "0000")]
        [InlineData(30001, "00")]                   // a web request is no frame
        [InlineData(1, "")]
        [InlineData(10352, "7B")]                   // cut JSON
        [InlineData(10352, "7B7D")]
        [InlineData(10352, "7B226D73675F6964223A383030322C226D7367223A5B5D7D")] // {"msg_id":8002,"msg":[]}
        public void What_cannot_be_read_is_no_record(int id, string body)
        {
            // Bytes of an earlier frame lie behind the body.
            byte[] buffer = [.. Bytes(body), .. Enumerable.Repeat((byte)0, 100)];
            // Two hex digits make one byte. The zeros behind the body would end the text "ab" if
            // the decoder read on past the packet's length, so this shows that it stops there.
            Assert.Null(LightMessageDecoder.UnPackMessage(new BinaryPacket((ushort)id, buffer, body.Length / 2)));
        }

        /// <summary>
        /// Sending and receiving are split: Write keeps each frame instead of passing it on, so a
        /// test can cut or damage the bytes before it gives them to Receive.
        /// </summary>
        sealed class Link : LightClient
        {
            public readonly List<byte[]> Frames = [];
            public readonly List<string> Bodies = [];
            /// <summary>
            /// Counts the frames stamped so far and goes into the checksum; as a byte it starts
            /// again at 0 after 255.
            /// </summary>
            byte m_Count;

            public Link(int buffer, int largest)
            {
                Initialize(buffer, largest);
                // The body is copied into a string at once, up to packet.Length, so the list does
                // not depend on the packet's array afterwards.
                OnDecodePacket = (packet, _) =>
                {
                    Bodies.Add($"{packet.protocalID}:{Encoding.ASCII.GetString(packet.data, 0, packet.Length)}");
                    return true;
                };
            }

            public override void Connect(IPAddress ip, int port) { }
            protected override void Write(ReadOnlySpan<byte> bytes) => Frames.Add(bytes.ToArray());
            protected override uint NextStamp(BinaryPacket packet) => CRC.crc32(packet.data, packet.Length, true, m_Count++);

            public void Receive(byte[] data) => AssemblePacket(data);
        }

        [Fact]
        public void Frames_are_found_however_the_stream_is_cut()
        {
            // This is the published check value of the common CRC-32 for these nine digits.
            Assert.Equal(0xCBF43926, CRC.crc32("123456789"u8.ToArray(), 9, false, 0));
            Link sender = new(8, 8);
            foreach (string body in new[] { "", "one", "exactly8", "three" })
                sender.Send(new BinaryPacket(7, Encoding.ASCII.GetBytes(body), body.Length));
            // After the id 7 comes the length of the whole frame with its 10 byte header: 0A for
            // an empty body, 0D for the three bytes of "one".
            Assert.Equal(["07000A000000", "07000D000000"], sender.Frames.Take(2).Select(frame => System.Convert.ToHexString(frame, 0, 6)));
            byte[] stream = [.. sender.Frames.SelectMany(frame => frame)];
            // The stream is 10 + 13 + 18 + 15 = 56 bytes long, so it is cut in 56 ways, from
            // single bytes to one piece.
            for (int piece = 1; piece <= stream.Length; piece++)
            {
                // The buffer of 4 is smaller than a header, so frames have to come through
                // although they do not fit at first. The limit of 8 is for the body alone, as
                // "exactly8" passes.
                Link receiver = new(4, 8);
                foreach (byte[] part in stream.Chunk(piece)) receiver.Receive(part);
                Assert.Equal(["7:", "7:one", "7:exactly8", "7:three"], receiver.Bodies);
            }
        }

        /// <summary>
        /// A header is 10 bytes and a body at most 8, so lengths from 10 to 18 are good; 9 and 19
        /// are the nearest bad ones. The last two are -1 and the largest int, if read as signed.
        /// </summary>
        [Theory]
        [InlineData("070009000000" + "00000000")]   // shorter than its own header
        [InlineData("070013000000" + "00000000")]   // one byte more than is taken
        [InlineData("0700FFFFFFFF" + "00000000")]
        [InlineData("0700FFFFFF7F" + "00000000")]
        public void A_frame_of_a_senseless_length_empties_the_buffer(string header)
        {
            Link link = new(8, 8);
            link.Receive([.. Bytes(header), .. new byte[50]]);
            // A good frame of 11 bytes. Had any of the 50 zeros stayed in the buffer, it would be
            // read out of step and lost.
            link.Receive(Bytes("07000B0000000000000061"));
            Assert.Equal(["7:a"], link.Bodies);
        }

        [Theory]
        [InlineData(50_000)]
        [InlineData(1_000_000, Explicit = true)]
        public void Damaged_frames_do_no_harm(int frames)
        {
            // The fixed seed makes a failing run repeatable.
            Random random = new(1);
            long memory = GC.GetTotalMemory(true);
            int seed = 0, read = 0, refused = 0;
            Debugger.DebugLevel = Debugger.Level.ERROR;
            try
            {
                Link sender = new(8192, 131072), receiver = new(8192, 131072);
                receiver.OnDecodePacket = (packet, list) =>
                {
                    // Both branches count and answer in one expression: ++read > 0 is true for a
                    // record, ++refused < 0 is false for a refusal.
                    bool good = LightMessageDecoder.UnPackMessage(packet) != null;
                    return good ? ++read > 0 : ++refused < 0;
                };
                foreach (Type type in typeof(CmdTurn).Assembly.GetTypes()
                    .Where(type => LightMessageRegister.IsBinary(type) || type.IsSubclassOf(typeof(CmdOrRpc)) && !type.IsAbstract))
                    sender.Send(LightMessageEncoder.PackMessage(Filled(type, ref seed)));
                for (int i = 0; i < frames; i++)
                {
                    // The spread makes a copy, so the damage does not pile up in the sender's
                    // frames.
                    byte[] frame = [.. sender.Frames[random.Next(sender.Frames.Count)]];
                    // Mostly the body is hurt: a wrong length makes the receiver swallow many frames as one.
                    bool header = random.Next(1000) == 0;
                    // One to seven bytes are overwritten, but a frame without a body stays whole.
                    // Unless the header was chosen, hits start at byte 10, behind it.
                    for (int hits = random.Next(1, 8); hits > 0 && frame.Length > 10; hits--)
                        frame[random.Next(header ? 0 : 10, frame.Length)] = (byte)random.Next(256);
                    receiver.Receive(random.Next(5000) == 0 ? frame[..random.Next(frame.Length)] : frame);
                }
                // Of 50,000 frames at least 5,000 must be read and 5,000 refused, so neither
                // outcome can vanish unnoticed.
                Assert.InRange(read, frames / 10, frames);
                Assert.InRange(refused, frames / 10, frames);
                // Both measurements force a collection first. Shrinking is fine, hence the open
                // lower bound; growth has to stay under 100 MB.
                Assert.InRange(GC.GetTotalMemory(true) - memory, long.MinValue, 100_000_000);
            }
            finally { Debugger.DebugLevel = Debugger.Level.NORMAL; }
        }
    }
}
