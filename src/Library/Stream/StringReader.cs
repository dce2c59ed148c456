using System.Collections;
using System.Text;

namespace Lu.Stream;

public static class StringReader
{
    /// <summary>Reads one string in place.</summary>
    public sealed class FromString(string s) : IStringReader
    {
        private int recordPosition = -1;

        /// <summary>-1 stands before the first character.</summary>
        public int Position { get; set; } = -1;

        public char Current => s[Position];
        object IEnumerator.Current => Current;
        public string Recorded => s[recordPosition..Position];

        public bool MoveNext() => ++Position < s.Length;
        public void Record() => recordPosition = Position;
        public void Reset() => recordPosition = Position = -1;

        public void Dispose()
        {
        }
    }

    /// <summary>Reads characters as they are produced and keeps only those of a running recording.</summary>
    public sealed class FromEnumerator(IEnumerable<char> s) : IStringReader
    {
        private readonly IEnumerator<char> source = s.GetEnumerator();
        private StringBuilder? recording; // null: nobody asked for one
        private bool isOnCharacter;

        // A finished sequence may go on answering its last character, and a reader would never end.
        public char Current => isOnCharacter
            ? source.Current
            : throw new InvalidOperationException("Lu StringReader: No Character Under The Cursor");

        object IEnumerator.Current => Current;

        public string Recorded
        {
            get
            {
                var recorded = recording ?? throw new InvalidOperationException("Lu StringReader: Nothing Is Recorded");
                recording = null;
                return recorded.ToString();
            }
        }

        public bool MoveNext()
        {
            if (isOnCharacter) recording?.Append(source.Current);
            return isOnCharacter = source.MoveNext();
        }

        public void Record() => recording = new StringBuilder();

        public void Reset()
        {
            source.Reset();
            recording = null;
            isOnCharacter = false;
        }

        public void Dispose()
        {
        }
    }
}
