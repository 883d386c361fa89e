Console.WriteLine("Skirmaro");
